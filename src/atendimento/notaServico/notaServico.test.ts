/*
 * Checks how a service note is saved and what is reported from it, in stages on one request: no
 * element chosen, an element chosen without a map, a correction, and an element that is refused.
 * The later stages build on the note left by the earlier ones.
 */
import { EnumSolicitacoesOrigem, EnumTipoEquipto } from '@/enums';
import { receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';

import { getAplicNotaServicoSolicitacao } from './notaServico';

test('a note names the request’s equipment, or the chosen one, which a correction leaves alone', async () => {
  await abrirBanco();
  const { solicitacao } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
  solicitacao.codigoUc = 11;
  // Each code gets its own number, so a value reported under the wrong name shows up at once.
  Object.assign(solicitacao.equipamentos!, {
    codigoTransformador: 12,
    codigoSeccionador: 13,
    codigoAlimentador: 14,
    codigoSubestacao: '15',
    codigoBarramento: 16,
    codigoRegiaoTransformador: 17,
    codigoRegiaoSeccionador: 18,
    codigoTipoSeccionador: 'F',
  });
  // The note's ids 1 to 7 point to rows that this test does not insert, so SQLite must not enforce
  // the references.
  await consultar('PRAGMA foreign_keys = OFF');
  const notas = getAplicNotaServicoSolicitacao();
  const nota = {
    idTipoNotaServico: 1,
    idMotivoNotaServico: 2,
    idAreaOrigem: 3,
    idAreaDestino: 4,
    idFuncionarioResponsavel: 5,
    idRegiao: 6,
    idBairro: 7,
    endereco: 'Rua A',
    descricao: 'Podar',
  };
  // Stored and reported names differ: idAreaOrigem, for one, goes out as codigoAreaOrigem. The
  // issue date is matched by its shape alone.
  const enviada = {
    codigoTipoNotaServico: 1,
    codigoMotivoNotaServico: 2,
    codigoAreaOrigem: 3,
    codigoAreaDestino: 4,
    codigoFuncionarioResponsavel: 5,
    codigoRegiao: 6,
    codigoBairro: 7,
    endereco: 'Rua A',
    descricao: 'Podar',
    dataEmissao: expect.stringMatching(/^\d\d\/\d\d\/\d{4} \d\d:\d\d:\d\d$/),
    tipoEquipto: '',
    codigoUc: 11,
    codigoItransfor: 12,
    codigoSeccionador: 13,
    codigoAlimentador: 14,
    codigoSubestacao: '15',
    codigoBarramento: 16,
    codigoRegiaoIt: 17,
    codigoRegiaoSc: 18,
    codigoTipoSeccionador: 'F',
  };

  await notas.gravarNota(solicitacao, { ...nota, tipoEquipamento: '' }, null);
  expect(await notas.paraConclusao(solicitacao.id)).toEqual(enviada);

  // No map has been downloaded.
  const tipoEquipamento = EnumTipoEquipto.Transformador;
  // 12 is the request's own transformer, so its region 17 can be reported without a map.
  await notas.gravarNota(solicitacao, { ...nota, tipoEquipamento }, 12);
  expect(await notas.paraConclusao(solicitacao.id)).toEqual({ ...enviada, tipoEquipto: tipoEquipamento });

  // Puts transformer 25 with region 29 straight into the note. The correction names 25 again and
  // changes the text, and must keep region 29 rather than fall back to the request's 17.
  await notas.gravar(solicitacao.id, { tipoEquipamento, idItransfor: 25, idRegiaoIt: 29 });
  await notas.gravarNota(solicitacao, { ...nota, tipoEquipamento, descricao: 'Podar hoje' }, 25);
  expect(await notas.paraConclusao(solicitacao.id)).toEqual({
    ...enviada,
    descricao: 'Podar hoje',
    tipoEquipto: tipoEquipamento,
    codigoItransfor: 25,
    codigoRegiaoIt: 29,
  });
  // 26 is neither the request's transformer nor the one in the note, and no map can tell of it, so
  // saving must fail.
  await expect(notas.gravarNota(solicitacao, { ...nota, tipoEquipamento }, 26)).rejects.toThrow();
});
