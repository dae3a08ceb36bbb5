/*
 * Shows the network element named by the request: its level, its code and name, and for some types
 * its region. The component takes the request from the wizard's context, and the type of equipment
 * decides both the text that elementoDe builds and which extra lines appear.
 */
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { paleta } from '@/componentes/tema';
import { TextoContainer } from '@/componentes/TextoContainer';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumSimNaoString, EnumTipoEquipto as Tipo } from '@/enums';

import { Cartao, codigoENome, Linha, Pagina, Titulo } from './Pagina';

/**
 * Each type keeps its code and name in fields of its own, so the type has to be known before any
 * of them is read. The result is an empty text when there is no equipment or the type is not
 * listed.
 */
function elementoDe({ equipamentos, codigoUc, uc }: Solicitacao): string {
  switch (equipamentos?.tipoEquipamento) {
    case Tipo.Alimentador:
      return codigoENome(equipamentos.codigoAlimentador, equipamentos.nomeAlimentador);
    case Tipo.Consumidor:
      // A consumer is identified by the request and its consumer unit, not by the equipment
      // record; the unit may be absent, and then there is no name to pass.
      return codigoENome(codigoUc, uc?.nomeConsumidor);
    // Both types read the same code and name fields, but only Seccionador gets the region and type
    // lines further down.
    case Tipo.InstSeccionadoraBt:
    case Tipo.Seccionador:
      return codigoENome(equipamentos.codigoSeccionador, equipamentos.nomeSeccionador);
    case Tipo.Subestacao:
      return equipamentos.nomeSubestacao;
    case Tipo.Transformador:
      return String(equipamentos.codigoTransformador);
    default:
      return '';
  }
}

/** The element of the network that the request is about. */
export function AbaEquipamento() {
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const { equipamentos } = solicitacao;
  // The hook above has already run, so returning early keeps the order of hooks the same in every
  // render.
  if (!equipamentos) return null;
  const { tipoEquipamento: tipo } = equipamentos;
  return (
    <Pagina>
      <Linha>
        <TextoContainer
          titulo="Nível"
          descricao={Tipo.descricao[tipo]}
          corFundo={paleta.colors.gradient.laranja}
        />
        <TextoContainer titulo="Confirmado" descricao={EnumSimNaoString.descricao[EnumSimNaoString.nao]} />
      </Linha>
      <Titulo>Equipamento</Titulo>
      <Cartao>
        <TextoContainer inverteCores titulo={Tipo.descricao[tipo]} descricao={elementoDe(solicitacao)} />
        {tipo === Tipo.Seccionador && (
          <Linha>
            <TextoContainer
              titulo="Região"
              descricao={codigoENome(
                equipamentos.codigoRegiaoSeccionador,
                equipamentos.regiaoSeccionador?.nome,
              )}
            />
            <TextoContainer titulo="Tipo" descricao={equipamentos.codigoTipoSeccionador} />
          </Linha>
        )}
        {tipo === Tipo.Transformador && (
          <TextoContainer
            titulo="Região"
            descricao={codigoENome(
              equipamentos.codigoRegiaoTransformador,
              equipamentos.regiaoTransformador?.nome,
            )}
          />
        )}
      </Cartao>
    </Pagina>
  );
}
