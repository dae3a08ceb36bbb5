import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { DefaultButton } from '@/componentes/DefaultButton';
import { Loading, SeparadorSessao } from '@/componentes/secoes';
import { espacos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

import type { EstadoFormulario } from './estadoFormulario';
import type { Form } from './useFormulario';

interface EntradaProps<F extends object> {
  estado: EstadoFormulario<F>;
  chave: keyof F;
  valor: F[keyof F];
  marcado: boolean;
  disabled: boolean;
}

function Desenho<F extends object>({ estado, chave, marcado, ...resto }: EntradaProps<F>) {
  const { desenhar, buscar } = estado.campos[chave];
  const mudar = (valor: F[keyof F]) => estado.mudar({ [chave]: valor } as Partial<F>);
  const controle = { ...resto, mudar, error: marcado, showError: marcado };
  return desenhar?.(controle, buscar && (() => estado.buscar(chave)));
}

/** Drawn anew only when something of its own has changed. */
const Entrada = memo(Desenho) as typeof Desenho;

function emLinhas<F extends object>({ campos, visiveis }: EstadoFormulario<F>): (keyof F)[][] {
  const linhas: (keyof F)[][] = [];
  for (const chave of visiveis()) {
    if (!campos[chave].desenhar) continue;
    if (campos[chave].aoLado && linhas.length) linhas[linhas.length - 1].push(chave);
    else linhas.push([chave]);
  }
  return linhas;
}

interface Props<F extends object> extends Form<F> {
  /** What the keyboard's own button does in the last field. */
  aoConcluir?: () => void;
}

/** The fields of a form in their order. What doesn't fit the list stands beside this component. */
export function Formulario<F extends object>({ estado, valores, marcas, fase, reler, aoConcluir }: Props<F>) {
  if (fase === 'lendo') return <Loading />;
  if (fase === 'ilegivel') {
    return (
      <View style={estilos.falha}>
        <Texto>Não foi possível ler os dados.</Texto>
        <DefaultButton onPress={reler}>Tentar novamente</DefaultButton>
      </View>
    );
  }

  const { campos } = estado;
  const linhas = emLinhas(estado);
  const ultimo = linhas.at(-1)?.at(-1);
  return (
    <View style={estilos.lista}>
      {linhas.map(linha => {
        const { secao } = campos[linha[0]];
        return (
          <View key={String(linha[0])}>
            {secao && <SeparadorSessao title={secao} />}
            <View style={estilos.linha}>
              {linha.map(chave => (
                <View key={String(chave)} style={estilos.campo}>
                  <Entrada
                    estado={estado}
                    chave={chave}
                    valor={valores[chave]}
                    marcado={marcas.has(chave)}
                    disabled={campos[chave].editavel?.(valores) === false}
                    {...campos[chave].entradas?.(valores)}
                    {...(aoConcluir && chave === ultimo && { onSubmitEditing: aoConcluir })}
                  />
                </View>
              ))}
            </View>
          </View>
        );
      })}
    </View>
  );
}

const estilos = StyleSheet.create({
  falha: { alignItems: 'center', gap: espacos.medio, padding: espacos.grande },
  lista: { gap: espacos.pequeno },
  linha: { flexDirection: 'row', gap: espacos.pequeno },
  campo: { flex: 1 },
});
