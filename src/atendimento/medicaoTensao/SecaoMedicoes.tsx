import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { sequencialLivre } from '@/atendimento/registro';
import { useSecao } from '@/atendimento/secoes';
import { DateUtils } from '@/base/datas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Dialogo } from '@/componentes/Dialogo';
import { Leitura } from '@/componentes/formulario/Leitura';
import { useLinhas } from '@/componentes/formulario/useLinhas';
import { ItemAdicionado } from '@/componentes/ItemAdicionado';
import { TextoInformacao } from '@/componentes/secoes';
import { espacos } from '@/componentes/tema';
import { EnumEtapas, EnumSimNaoString, EnumTipoDialogo, EnumTipoMedicao } from '@/enums';

import { FolhaMedicao } from './FolhaMedicao';
import {
  getAplicVistoriaMedicaoTensaoMedicaoSolicitacao,
  isValidoTempoEntreMedicaoInseridas,
  MINUTOS_ENTRE_MEDICOES,
  type Medicao,
} from './medicaoTensao';

const INTERVALO_CURTO = `O intervalo de tempo deve ser superior a ${MINUTOS_ENTRE_MEDICOES} minutos para as medições de inspeção com carga.`;

const tipoDe = ({ tipoMedicao }: Medicao) => {
  const tipo = EnumTipoMedicao.daLetra[tipoMedicao];
  return tipo === undefined ? '' : EnumTipoMedicao.descricao[tipo];
};

/** The readings, which the crew takes over half an hour: each is safe once it has been added. */
export function SecaoMedicoes() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id } = encaminhamento.solicitacao;
  const [aberta, setAberta] = useState<Medicao | 'nova'>();
  const form = useLinhas<Medicao>(
    () => getAplicVistoriaMedicaoTensaoMedicaoSolicitacao().ler(id),
    medicoes => getAplicVistoriaMedicaoTensaoMedicaoSolicitacao().substituir(id, medicoes),
    undefined,
    useRascunho('medicaoTensao/medicoes', EnumEtapas.Medicoes),
  );

  const salvar = async () => {
    const salvo = await form.salvar();
    if (salvo) {
      Dialogo.abrir({ tipo: EnumTipoDialogo.Dialogo, titulo: 'Sucesso', mensagem: 'Salvo com sucesso!' });
    }
    return salvo;
  };
  const validar = async () => {
    if (!(await form.validar())) return false;
    const { linhas } = form.estado.atual().valores;
    if (!linhas.length) Dialogo.abrir({ mensagem: 'Informe as medições' });
    return linhas.length > 0;
  };
  useSecao('medicoes', { validar, salvar });

  const adicionar = (digitada: Omit<Medicao, 'codigoSequencial'>) => {
    const medicao = { ...digitada, codigoSequencial: sequencialLivre(form.linhas) };
    if (isValidoTempoEntreMedicaoInseridas(form.linhas, medicao)) form.adicionar(medicao);
    else Dialogo.abrir({ mensagem: INTERVALO_CURTO });
  };

  return (
    <Leitura {...form}>
      {form.linhas.map((medicao, posicao) => (
        <ItemAdicionado
          key={medicao.codigoSequencial}
          descricao={tipoDe(medicao)}
          outrasColunas={[
            { descricao: 'Carga: ', valor: EnumSimNaoString.descricao[medicao.carga] },
            { descricao: 'Data/hora: ', valor: DateUtils.formatDateTime(medicao.dataMedicao) },
          ]}
          onPress={() => setAberta(medicao)}
          aoRemover={() => form.remover(posicao)}
        />
      ))}
      <View style={estilos.botoes}>
        {form.linhas.length === 0 && <TextoInformacao texto="Informe as medições" />}
        <DefaultButton onPress={() => setAberta('nova')}>Adicionar medições</DefaultButton>
        <DefaultButton loading={form.fase === 'salvando'} onPress={salvar}>
          Salvar
        </DefaultButton>
      </View>
      {aberta && (
        <FolhaMedicao
          medicao={aberta === 'nova' ? undefined : aberta}
          aoAdicionar={adicionar}
          aoFechar={() => setAberta(undefined)}
        />
      )}
    </Leitura>
  );
}

const estilos = StyleSheet.create({ botoes: { gap: espacos.pequeno } });
