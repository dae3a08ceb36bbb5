/*
 * Shows the consumer unit of the request with its place in the reading sequence, its meters and
 * its network equipment. The values come from several branches of the same request, of which only
 * uc is indispensable: the others are read with optional chains and leave gaps when absent.
 * Numbers and constants of meters get a box only when they are neither empty nor 0.
 */
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { paleta } from '@/componentes/tema';
import { TextoContainer } from '@/componentes/TextoContainer';

import { codigoENome, Linha, Pagina } from './Pagina';

/** The consumer unit, as the crew needs it on site. */
export function AbaUC() {
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const { uc, bairro, equipamentos, dadosSolicitacao: dados } = solicitacao;
  // DetalhesSolicitacao offers this tab only for a request with a uc, yet the type allows none.
  // After this check the lines below can read uc directly.
  if (!uc) return null;
  const { medidorUc: medidor, codigoRegiao } = uc;
  // The description of the brand, or else its bare code. With || an empty description gives way to
  // the code too, which ?? would not do. The result serves both the Kwh and the Qh meter: number
  // 123 of brand X reads "123 - X".
  const marca = medidor?.marcaMedidor?.descricao || medidor?.codigoMarcaMedidorKwh;
  // The same choice from the fields of the microgeneration meter, which has a brand of its own.
  // When both are missing, codigoENome shows the number alone.
  const marcaDaGeracao =
    medidor?.marcaMedidorMicroGeracaoRetirado?.descricao || medidor?.codigoMarcaMedidorMicroGeracaoRetirado;

  // The reading sequence keeps the position of its parts: region 5, no bairro, route 12 and
  // sequence 340 give "5 -  - 12 - 340". Boolean around the meter values matters, since 0 && would
  // hand React a 0 to render, whereas Linha drops a false child without leaving a cell for it.
  return (
    <Pagina>
      <TextoContainer
        titulo="Sequência leitura"
        descricao={[codigoRegiao, bairro?.id ?? '', uc.codigoRota, uc.sequenciaLeitura].join(' - ')}
        corFundo={paleta.colors.gradient.azul}
      />
      <TextoContainer
        titulo="Consumidor"
        descricao={uc.nomeConsumidor}
        icone={uc.ligado ? { tipo: 'flash-on', cor: paleta.colors.padroes.amarelo } : { tipo: 'flash-off' }}
      />
      <Linha>
        <TextoContainer titulo="Fone" descricao={dados?.fone} />
        <TextoContainer titulo="Celular" descricao={dados?.celular} />
      </Linha>
      <Linha>
        <TextoContainer titulo="Região" descricao={codigoENome(codigoRegiao, uc.regiao?.nome)} />
        <TextoContainer titulo="Bairro" descricao={bairro?.nome} />
      </Linha>
      <Linha>
        <TextoContainer titulo="Complemento" descricao={uc.complemento} />
        <TextoContainer titulo="Conjunto" descricao={uc.conjunto?.nome} />
      </Linha>
      <TextoContainer titulo="Rua" descricao={uc.nomeRua} />
      {Boolean(medidor?.nrMedidorKwh) && (
        <TextoContainer titulo="Medidor Kwh" descricao={codigoENome(medidor?.nrMedidorKwh, marca)} />
      )}
      {Boolean(medidor?.nrMedidorQh) && (
        <TextoContainer titulo="Medidor Qh" descricao={codigoENome(medidor?.nrMedidorQh, marca)} />
      )}
      {Boolean(medidor?.nrMedidorMicroGeracaoRetirado) && (
        <TextoContainer
          titulo="Medidor microgeração"
          descricao={codigoENome(medidor?.nrMedidorMicroGeracaoRetirado, marcaDaGeracao)}
        />
      )}
      <Linha>
        {Boolean(medidor?.constanteKwh) && (
          <TextoContainer titulo="Const. Kwh" descricao={medidor?.constanteKwh} />
        )}
        {Boolean(medidor?.constanteQh) && (
          <TextoContainer titulo="Const. Qh" descricao={medidor?.constanteQh} />
        )}
        <TextoContainer titulo="Fase" descricao={uc.fase} />
      </Linha>
      <Linha>
        <TextoContainer titulo="Transformador" descricao={uc.codigoItransfor} />
        <TextoContainer
          titulo="Seccionador"
          descricao={`${codigoRegiao} - ${equipamentos?.codigoSeccionador ?? ''} -  ${equipamentos?.codigoTipoSeccionador ?? ''}`}
        />
      </Linha>
    </Pagina>
  );
}
