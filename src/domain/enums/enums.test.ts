/*
 * Checks that the enum tables agree with each other, mainly where a code or text must lead back to
 * a number. The first two tests run over rows of enums and tables, and the last two check the
 * listing helpers and the marker pictures. A new enum with a reverse table is covered only once
 * its row is added here.
 */
import * as enums from '.';

const { nomeDoMembro, valoresDoEnum } = enums;

test.each([
  [enums.EnumNaturezaLig, enums.EnumNaturezaLigValue, enums.EnumNaturezaLigStringParaValue],
  [enums.EnumPadraoPopular, enums.EnumPadraoPopularValue, enums.EnumPadraoPopularDescricaoParaValue],
  [
    enums.EnumPedidoLigacaoTipoMedQh,
    enums.EnumPedidoLigacaoTipoMedQhValue,
    enums.EnumPedidoLigacaoTipoMedQhDescricao,
  ],
  [enums.EnumRamalEntrada, enums.EnumRamalEntradaValue, enums.EnumRamalEntradaDescricaoParaValue],
  [enums.EnumRamalLigAereo, enums.EnumRamalLigAereoValue, enums.EnumRamalLigAereoDescricaoParaValue],
  [
    enums.EnumSustentacaoFerrrag,
    enums.EnumSustentacaoFerrragemValue,
    enums.EnumSustentacaoFerrragemDescricaoParaValue,
  ],
  [enums.EnumTipoCondEntrada, enums.EnumTipoCondEntradaValue, enums.EnumTipoCondEntradaDescricaoParaValue],
  [enums.EnumTipoMedQh, enums.EnumTipoMedQhValue, enums.EnumTipoMedQhDescricao],
])('each code leads to the twin of the same name: %j', (codigos, gemeo, paraGemeo) => {
  // Text enums have no reverse entries, so the pairs are just member and code. Poste with 'P'
  // becomes Poste with 0, which must match the number enum under the same name.
  const gemeos = Object.entries(codigos).map(([membro, codigo]) => [membro, paraGemeo[codigo]]);

  expect(Object.fromEntries(gemeos)).toEqual(
    Object.fromEntries(valoresDoEnum<number>(gemeo).map(valor => [nomeDoMembro(gemeo, valor), valor])),
  );
});

test.each([
  [enums.EnumAnaliseSituacaoVistoriaValue, enums.EnumAnaliseSituacaoVistoriaDescricaoValue],
  [enums.EnumClassificacaoValue, enums.EnumClassificacaoDescricaoValue],
  [enums.EnumQuantidadeFasesValue, enums.EnumQuantidadeFasesDescricaoValue],
  [enums.EnumTensaoValue, enums.EnumTensaoDescricaoValue],
  [enums.EnumTipoFornecimentoValue, enums.EnumTipoFornecimentoDescricaoValue],
  [enums.EnumItemVistoriaSituacaoValue, enums.EnumItemVistoriaSituacaoValor],
  [enums.EnumItemVistoriaMedicaoTensaoSituacaoValue, enums.EnumItemVistoriaMedicaoTensaoSituacaoValor],
  [enums.EnumFaseDescricaoValue, enums.EnumFaseValueDescricao],
  [enums.EnumTipoAprTarefaDescricao, enums.EnumTipoAprDescricaoTarefa],
])('a stored text leads back to its member: %j', (paraTexto, paraMembro) => {
  // Object keys arrive as text, hence the Number below. If two members shared a text, one slot
  // could hold only one of them and the other would fail here.
  for (const [membro, texto] of Object.entries(paraTexto)) {
    expect(paraMembro[texto as string]).toBe(Number(membro));
  }
});

test('values are listed in ascending order, without the gaps', () => {
  expect(valoresDoEnum(enums.EnumSimNao)).toEqual([0, 1]);
  // Shows the sort is numeric; sorted as text, 10 and 15 would come before 2.
  expect(valoresDoEnum(enums.EnumFrequenciaSom)).toEqual([1, 2, 5, 10, 15]);
  expect(nomeDoMembro(enums.EnumSituacaoEnvio, 2)).toBe('Enviado');
  // This enum has no member 1, and a gap gives undefined rather than an error.
  expect(nomeDoMembro(enums.EnumSituacaoEnvio, 1)).toBeUndefined();
});

test('every kind of marker has its highlighted picture, the networks have none', () => {
  // Reading an entry runs its getter, so this also resolves each highlighted picture.
  const semImagem = valoresDoEnum(enums.EnumTipoMarcador).filter(
    tipo => !enums.EnumTipoMarcadorIconeDestaque[tipo],
  );

  expect(semImagem).toEqual([enums.EnumTipoMarcador.RedePrimaria, enums.EnumTipoMarcador.RedeSecundaria]);
});
