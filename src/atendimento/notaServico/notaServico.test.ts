import { EnumSolicitacoesOrigem, EnumTipoEquipto } from '@/enums';
import { receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';

import { getAplicNotaServicoSolicitacao } from './notaServico';

test('a note names the request’s equipment, or the chosen one, which a correction leaves alone', async () => {
  await abrirBanco();
  const { solicitacao } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
  await consultar('PRAGMA foreign_keys = OFF');
  const notas = getAplicNotaServicoSolicitacao();
  const nota = {
    idTipoNotaServico: 1,
    idMotivoNotaServico: 1,
    idAreaOrigem: 1,
    idAreaDestino: 2,
    idRegiao: 1,
    idBairro: 1,
    endereco: 'Rua A',
    descricao: 'Podar',
  };

  await notas.gravarNota(solicitacao, { ...nota, tipoEquipamento: '' }, null);
  expect(await notas.paraConclusao(solicitacao.id)).toMatchObject({
    tipoEquipto: '',
    codigoItransfor: solicitacao.equipamentos?.codigoTransformador,
    codigoRegiaoIt: solicitacao.equipamentos?.codigoRegiaoTransformador,
  });

  const tipoEquipamento = EnumTipoEquipto.Transformador;
  await notas.gravar(solicitacao.id, { tipoEquipamento, idItransfor: 5, idRegiaoIt: 9 });
  await notas.gravarNota(solicitacao, { ...nota, tipoEquipamento, descricao: 'Podar hoje' }, 5);
  expect(await notas.paraConclusao(solicitacao.id)).toMatchObject({
    descricao: 'Podar hoje',
    codigoItransfor: 5,
    codigoRegiaoIt: 9,
  });
  await expect(notas.gravarNota(solicitacao, { ...nota, tipoEquipamento }, 6)).rejects.toThrow();
});
