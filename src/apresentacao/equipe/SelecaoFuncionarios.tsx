/*
 * A full-screen window with a searchable list of active employees, several of whom can be ticked.
 * The search text is kept here, while who belongs to the crew is kept by the caller, who answers
 * isMembro and receives the choice through aoEscolher.
 */
import { useState } from 'react';

import { Janela } from '@/apresentacao/componentes/Janela';
import { ItemMultiSelect, ListaMultiSelect } from '@/apresentacao/componentes/ListaMultiSelect';
import { EnumControleSincronismo } from '@/domain/enums';
import { getAplicFuncionarios, type Funcionario } from '@/services/reference/funcionarios';

interface Props {
  visivel: boolean;
  aoFechar: () => void;
  isMembro: (funcionario: Funcionario) => boolean;
  /**
   * Also wired to onChecked, so it can be called before the confirmation and more than once.
   */
  aoEscolher: (funcionarios: Funcionario[]) => void;
}

/**
 * Matches part of the number or part of the name in either case: "1" finds employee 11, and "an"
 * finds Ana.
 */
const corresponde = ({ id, nome }: Funcionario, texto: string) =>
  `${id}`.includes(texto) || nome.toUpperCase().includes(texto.toUpperCase());

/** Chooses the members of the crew among the employees at work. */
export function SelecaoFuncionarios({ visivel, aoFechar, isMembro, aoEscolher }: Props) {
  const [pesquisa, setPesquisa] = useState('');
  return (
    <Janela visivel={visivel} aoFechar={aoFechar} rotulo="Funcionários" posicao="tela">
      <ListaMultiSelect<Funcionario>
        syncId={EnumControleSincronismo.Funcionarios}
        search={pesquisa}
        onChangeSearch={setPesquisa}
        recoverSimpleList={() => getAplicFuncionarios().recuperarAtivos()}
        validateFilter={funcionario => corresponde(funcionario, pesquisa)}
        isSelecionado={isMembro}
        renderItem={({ item }) => (
          <ItemMultiSelect
            item={item}
            titulo={item.nome}
            subLinhas={item.eletricista ? ['Eletricista'] : []}
          />
        )}
        onPressBack={aoFechar}
        onChecked={aoEscolher}
        onPressConfirm={funcionarios => {
          // The choice is handed over before the window closes.
          aoEscolher(funcionarios);
          aoFechar();
        }}
      />
    </Janela>
  );
}
