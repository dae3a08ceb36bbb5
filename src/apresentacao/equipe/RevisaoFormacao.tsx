/*
 * Displays a formation in read-only fields and member cards, with one button to confirm it and one
 * to restructure it. Confirming is left to the caller through aoConfirmar, whereas restructuring
 * opens ModalEncerramentoFormacao, which closes the formation by itself. The modal reads the open
 * formation anew and gets nothing from here but its visibility, so it can be used even if the
 * formation shown is empty.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DateUtils } from '@/base/datas';
import { AcoesFlutuantes } from '@/componentes/AcoesFlutuantes';
import { LinhaDeCampos } from '@/componentes/formulario/MolduraDeCampo';
import { TextoInput } from '@/componentes/formulario/TextoInput';
import { Rolagem } from '@/componentes/Rolagem';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { espacos, paleta } from '@/componentes/tema';
import { ViewBase } from '@/componentes/ViewBase';
import { FooterView } from '@/componentes/vistas';
import type { FormacaoEquipe } from '@/domain/formacaoEquipe';
import { EnumEnfaseBotao, EnumOrientacao } from '@/enums';

import { FuncionarioAdicionado } from './FuncionarioAdicionado';
import { ModalEncerramentoFormacao } from './ModalEncerramentoFormacao';

interface Props {
  /**
   * Null and undefined are treated alike: labels without values and no member cards.
   */
  formacao?: FormacaoEquipe | null;
  /**
   * Called on the check button; nothing is saved before it.
   */
  aoConfirmar: () => void;
  /**
   * Background of the button bar, for a caller whose screen has a colour of its own.
   */
  corDaBarra?: string;
}

/**
 * Turns a missing value into an empty text, so each caller can pass an optional chain as it is.
 * Multiline lets long names wrap.
 */
const Dado = ({ label, value }: { label: string; value?: string }) => (
  <TextoInput label={label} value={value ?? ''} disabled multiline />
);

/** The open formation as it stands, to be confirmed or closed. Shows as much of it as could be read. */
export function RevisaoFormacao({ formacao, aoConfirmar, corDaBarra }: Props) {
  // Only the visibility of the modal. It is reset when the modal is hidden; after a successful
  // closing the modal navigates or logs off itself.
  const [encerrando, setEncerrando] = useState(false);
  return (
    <ViewBase>
      <Rolagem showsVerticalScrollIndicator={false} contentContainerStyle={estilos.conteudo}>
        <SurfaceContainer title="Formação">
          <View style={estilos.dados}>
            <LinhaDeCampos>
              <View style={estilos.metade}>
                <Dado
                  label="Data da formação"
                  value={DateUtils.formatShortDataTimeUTC(formacao?.dataFormacao)}
                />
              </View>
              <View style={estilos.metade}>
                <Dado label="Veículo" value={formacao?.veiculo?.nome} />
              </View>
            </LinhaDeCampos>
            <Dado label="Motivo" value={formacao?.motivoFormacao?.descricao} />
            <Dado label="Equipe" value={formacao?.equipe?.nome} />
          </View>
        </SurfaceContainer>
        <SurfaceContainer title="Funcionários">
          {formacao?.funcionarioFormacao?.map(
            membro => membro.funcionario && <FuncionarioAdicionado key={membro.id} membro={membro} />,
          )}
        </SurfaceContainer>
        <FooterView />
      </Rolagem>
      <AcoesFlutuantes
        backGroundColor={corDaBarra}
        acoes={[
          { conteudo: { iconName: 'check' }, onPress: aoConfirmar },
          {
            conteudo: { label: 'Reestruturar' },
            enfase: EnumEnfaseBotao.Media,
            color: paleta.colors.background,
            orientation: EnumOrientacao.Esquerda,
            // Opens the modal with isLogoff false, so the crew is offered the choice of forming a
            // new one.
            onPress: () => setEncerrando(true),
          },
        ]}
      />
      <ModalEncerramentoFormacao
        isVisible={encerrando}
        esconderModal={() => setEncerrando(false)}
        isLogoff={false}
      />
    </ViewBase>
  );
}

/**
 * Both halves have flex 1, so date and vehicle share the row equally.
 */
const estilos = StyleSheet.create({
  conteudo: { paddingTop: espacos.pequeno },
  dados: { gap: espacos.pequeno },
  metade: { flex: 1 },
});
