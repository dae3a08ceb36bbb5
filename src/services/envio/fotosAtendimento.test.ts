/*
 * Follows photos from the moment they are saved until their files leave the device: the places
 * they get, how they travel with the reports of their process, and what a refusal, a silent or
 * slow line or a lost file does to both. The services are shared by the tests, while database,
 * disk, server and session are renewed before each. Trouble comes from the server's list of
 * failures, the network switch, database triggers or a mocked upload. Results are read from what
 * the server received and what is left on the disk.
 */
import { subDays } from 'date-fns';

import { emTransacao } from '@/base/baseDados';
import { esperar } from '@/base/espera';
import { ComunicacaoApi } from '@/domain/comunicacaoApi';
import type { Encaminhamento } from '@/domain/encaminhamento';
import type { FotoAtendimentoEncaminhamento } from '@/domain/fotoAtendimento';
import { EnumEtapaEncaminhamento, EnumOperacaoEnvio, EnumSituacaoEncaminhamento } from '@/enums';
import { rascunhoDe } from '@/estado/rascunhos';
import { armazenamento } from '@/platform/armazenamento';
import * as arquivos from '@/platform/arquivos';
import { disco, gravados } from '@/platform/arquivos.node';
import { rede } from '@/platform/rede.node';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { getAplicSolicitacao } from '@/services/encaminhamentos/solicitacoes';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirSessao, semEsperas, semResposta } from '@/testes/servidor';
import type { Falha } from '@dev/falhas';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { getCliApiEncaminhamentos } from './clienteEncaminhamentos';
import { AplicComunicacaoApi, getAplicComunicacaoApi } from './comunicacaoApi';
import { getAplicFotoAtendimentoEncaminhamento } from './fotosAtendimento';
import { RepComunicacaoApi } from './repComunicacaoApi';

const SOLICITACAO = 90;
const PROCESSO = 4711;
const ENVIO = '/v1/Solicitacoes/UploadArquivo';
const FILA = '/v1/Solicitacoes/EnfileirarSincronismo';

const fotos = getAplicFotoAtendimentoEncaminhamento();
const fila = getAplicComunicacaoApi();
let servidor: Servidor;

/** A photo as the picker hands it out, with its file. */
function fotografar(nome: string): Partial<FotoAtendimentoEncaminhamento> {
  const caminhoCompleto = `fotos/${nome}.jpg`;
  // The content is the name itself, so a test can tell from the bytes which photo is left.
  disco.set(caminhoCompleto, Buffer.from(nome));
  return { nomeArquivo: `${nome}.jpg`, nomeTemp: `${nome}.jpg`, extensao: 'image/jpeg', caminhoCompleto };
}

/**
 * Place and name in order of arrival, such as `1 b.jpg`. A photo that goes up twice is listed
 * twice.
 */
const recebidas = () => servidor.estado.fotos.map(f => `${f.codigoSequencial} ${f.nomeArquivo}`);

/**
 * Queues a new report on each call before it runs the queue, and rejects with whatever ended the
 * run.
 */
const enviar = async () => {
  await fila.adicionarNovo(1, EnumOperacaoEnvio.InformarChegadaLocal, PROCESSO, '{}');
  await fila.iniciarSincronismo();
};

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  // Photos are saved under the request and reports are queued under the process; this row ties the
  // two together.
  await getAplicSolicitacao().salvar({ id: 1, codigoSolicitacao: SOLICITACAO, codigoProcesso: PROCESSO });
  disco.clear();
  rede.ligada = true;
  servidor = await iniciarServidor();
  await abrirSessao(servidor, 7);
});
afterEach(() => {
  // The tests mock the clock and methods of a shared client, which would otherwise carry over into
  // the next test.
  jest.restoreAllMocks();
  return servidor.parar();
});

test('photos taken without a connection go up by their places, before the next operations of their process', async () => {
  rede.ligada = false;
  const [first] = await fotos.salvarFotos(SOLICITACAO, [fotografar('a')]);
  // The list is handed over whole: `first` comes back with the new ones and keeps place 0, while
  // `b` and `c` get 1 and 2.
  await fotos.salvarFotos(SOLICITACAO, [first, fotografar('b'), fotografar('c')]);
  // Without a connection this resolves instead of failing, and the photos stay for a later run.
  await fotos.uploadFotos(SOLICITACAO);
  expect(recebidas()).toEqual([]);

  rede.ligada = true;
  await enviar();
  await enviar();

  expect(recebidas()).toEqual(['0 a.jpg', '1 b.jpg', '2 c.jpg']);
  // The second run adds just one request, its report: photos that have arrived don't go again.
  expect(servidor.estado.pedidos.map(({ caminho }) => caminho)).toEqual([ENVIO, ENVIO, ENVIO, FILA, FILA]);
});

test('a photo whose arrival can not be stored holds up no report, and goes once more with the next', async () => {
  await fotos.salvarFotos(SOLICITACAO, [fotografar('a')]);
  // Blocks updates of the photo table alone. The upload succeeds but can't be noted, while the
  // report's own outcome can still be stored.
  await consultar(`CREATE TRIGGER CHEIO BEFORE UPDATE ON FOTO_ATENDIMENTO_ENCAMINHAMENTO
    BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END`);
  await enviar();
  await consultar('DROP TRIGGER CHEIO');
  expect(await fila.recuperarPendentes()).toEqual([]);
  // The first run sends the photo again and can now note it, the second leaves it alone. That
  // makes two arrivals in all, not three.
  for (let run = 0; run < 2; run++) await enviar();
  expect(recebidas()).toEqual(['0 a.jpg', '0 a.jpg']);
});

test('a removed photo takes its file along, and never leaves its place to a photo that is sent already', async () => {
  const [a] = await fotos.salvarFotos(SOLICITACAO, [fotografar('a'), fotografar('b'), fotografar('c')]);
  await fotos.uploadFotos(SOLICITACAO);
  // Emptied so that the next check sees only what goes up after the removal.
  servidor.estado.fotos.length = 0;

  await fotos.excluirFoto(a.id);
  await fotos.uploadFotos(SOLICITACAO);

  // With `a` gone, `b` moves from place 1 to 0 and `c` from 2 to 1. Both had been sent, but go up
  // again because their places have changed.
  expect(recebidas()).toEqual(['0 b.jpg', '1 c.jpg']);
  expect([...disco.keys()]).toEqual(['fotos/b.jpg', 'fotos/c.jpg']);
});

test('photos of two visits that still wait keep their places, and the crew sees those of its own', async () => {
  rede.ligada = false;
  await fotos.salvarFotos(SOLICITACAO, [fotografar('a')]);
  await fotos.iniciarVisita(SOLICITACAO);
  const [b, c] = await fotos.salvarFotos(SOLICITACAO, [fotografar('b'), fotografar('c')]);
  // `a` is still unsent, yet saving returns only the photos of the new visit.
  expect([b.nomeArquivo, c.nomeArquivo]).toEqual(['b.jpg', 'c.jpg']);

  rede.ligada = true;
  await enviar();
  // The new visit counts on after the waiting photo and doesn't start at 0 again, so no two of
  // them share a place.
  expect(recebidas()).toEqual(['0 a.jpg', '1 b.jpg', '2 c.jpg']);
  servidor.estado.fotos.length = 0;
  await fotos.excluirFoto(b.id);
  await fotos.salvarFotos(SOLICITACAO, [c]);
  await enviar();
  // Removing `b` moves `c` from 2 to 1. The photo of the earlier visit keeps place 0 and isn't
  // sent again.
  expect(recebidas()).toEqual(['1 c.jpg']);
});

test('what is discarded is never sent in the place of a new photo, even while it is on its way', async () => {
  await fotos.salvarFotos(SOLICITACAO, [fotografar('old')]);
  servidor.falhas.push({ caminho: ENVIO, demora: 50 });
  const sending = fotos.uploadFotos(SOLICITACAO);
  // The discard has to fall between the arrival of the upload and its answer, so this yields until
  // the server has seen the request.
  while (!servidor.estado.pedidos.length) await new Promise(setImmediate);
  await fotos.deletarPorCodigoSolicitacao(SOLICITACAO);
  const [nova] = await fotos.salvarFotos(SOLICITACAO, [fotografar('new')]);
  await sending;

  // The new photo has got the id of the discarded one. This is the hard case: the late answer to
  // the old upload must not mark the new photo as sent.
  expect(nova.id).toBe(1);
  await enviar();
  expect(recebidas()).toEqual(['0 old.jpg', '0 new.jpg']);
});

test('a reversal that fails keeps the photos and their files', async () => {
  await fotos.salvarFotos(SOLICITACAO, [fotografar('a')]);
  // The rows come back with the rollback, so a file deleted before the transaction has ended would
  // leave a row without its photo.
  const reversal = emTransacao(async t => {
    await fotos.em(t).deletarPorCodigoSolicitacao(SOLICITACAO);
    throw new Error('disk full');
  });
  await expect(reversal).rejects.toThrow('disk full');
  expect(await fotos.possuiFotos(SOLICITACAO)).toBe(true);
  expect(disco.size).toBe(1);
});

test('a photo that has gone from the device stops its process only once', async () => {
  await fotos.salvarFotos(SOLICITACAO, [fotografar('a'), fotografar('b')]);
  // Only the file goes; its row still stands among the photos to send.
  disco.delete('fotos/a.jpg');
  await expect(enviar()).rejects.toThrow('Arquivo não encontrado: a.jpg');
  await fila.sincronismoErro();
  // `b` arrives at place 0: the lost photo no longer holds one.
  expect(recebidas()).toEqual(['0 b.jpg']);
  expect(await fila.recuperarOperacoesEmErro(1, '')).toEqual([]);
});

test('a refused photo lets the others go first, and its process waits for the crew', async () => {
  semEsperas();
  await fotos.salvarFotos(SOLICITACAO, ['a', 'b', 'c'].map(fotografar));
  // The name is looked up in the request body, so each failure strikes one photo and lets the
  // others pass.
  const falhar = (nome: string, falha: Falha) =>
    servidor.falhas.push({ caminho: ENVIO, quando: ({ corpo }) => String(corpo).includes(nome), ...falha });
  falhar('a.jpg', { recusa: 'Arquivo inválido.' });
  falhar('b.jpg', { corte: true });
  // The run ends with the failure of `b`, which may pass by itself, and not with the refusal of
  // `a`. A refusal would put the process before the crew too early.
  await expect(enviar()).rejects.toThrow('Endereço não encontrado');
  expect(recebidas().at(-1)).toBe('2 c.jpg');
  // While one of them may still get through, nobody need see to the process.
  expect(await fila.recuperarOperacoesEmErro(1, '')).toEqual([]);

  // Takes away the failure pushed last, that of `b`. The refusal of `a` stays and is then the only
  // thing that holds the process back.
  servidor.falhas.pop();
  await expect(fila.iniciarSincronismo()).rejects.toThrow('Arquivo inválido.');
  expect(recebidas().at(-1)).toBe('1 b.jpg');
  expect(await fila.recuperarOperacoesEmErro(1, '')).toMatchObject([{ erro: 'Arquivo inválido.' }]);
});

test('over a line that carries no photo the other reports go first, and then the photos take turns', async () => {
  // Gives the next process a request with photos of its own. The third process used below has
  // none, so nothing but its report has to travel.
  await getAplicSolicitacao().salvar({ id: 2, codigoSolicitacao: 91, codigoProcesso: PROCESSO + 1 });
  await fotos.salvarFotos(SOLICITACAO, ['a', 'b'].map(fotografar));
  await fotos.salvarFotos(91, [fotografar('c')]);
  const tried: string[] = [];
  const upload = jest.spyOn(getCliApiEncaminhamentos(), 'fotoAtendimentoEncaminhamentoUpload');
  upload.mockImplementation(async ({ nomeArquivo }) => {
    tried.push(nomeArquivo);
    throw semResposta();
  });
  for (const processo of [PROCESSO, PROCESSO + 1, PROCESSO + 2])
    await fila.adicionarNovo(1, EnumOperacaoEnvio.InformarChegadaLocal, processo, '{}');
  // Distances from the first process: 0 and 1 have photos, 2 has only a report.
  const chegaram = () => [...servidor.estado.fila.values()].map(({ processo }) => processo - PROCESSO);
  const enviarTudo = () => expect(fila.iniciarSincronismo()).rejects.toThrow('Sem resposta');

  await enviarTudo();
  // One unanswered photo ends the whole run. Going on would cost the others the same wait.
  expect([tried.length, chegaram()]).toEqual([1, []]);
  for (let run = 0; run < 2; run++) await enviarTudo();
  // The second photo tried is that of the other process, and after three runs each of the three
  // has had its turn. Meanwhile the report without photos has got through.
  expect([tried[1], new Set(tried).size, chegaram()]).toEqual(['c.jpg', 3, [2]]);
  upload.mockResolvedValue();
  await fila.iniciarSincronismo();
  expect(chegaram()).toEqual([2, 1, 0]);
});

test('where the line goes or the app ends, what has photos lets new reports go first, and nothing else does', async () => {
  await fotos.salvarFotos(SOLICITACAO, [fotografar('a')]);
  const relatar = (processo: number) =>
    fila.adicionarNovo(1, EnumOperacaoEnvio.InformarChegadaLocal, processo, '{}');
  const chegaram = () => [...servidor.estado.fila.values()].map(({ processo }) => processo);
  // The network goes off before the error is thrown, so the failure counts as one of the line and
  // not of this process.
  const semLinha = async () => {
    rede.ligada = false;
    throw semResposta();
  };
  const cliente = getCliApiEncaminhamentos();
  jest.spyOn(cliente, 'fotoAtendimentoEncaminhamentoUpload').mockImplementationOnce(semLinha);
  await relatar(PROCESSO);
  await expect(fila.iniciarSincronismo()).rejects.toThrow('Sem resposta');
  rede.ligada = true;
  await relatar(1);
  await fila.iniciarSincronismo();
  // Process 1 was recorded later but has no photos, so it overtakes the one whose upload was cut
  // off.
  expect(chegaram()).toEqual([1, PROCESSO]);

  // Now the report itself meets the dead line. Process 2 has no photos, so it isn't put off and
  // stays ahead of 3.
  const enfileirar = jest.spyOn(cliente, 'enfileirarSincronismo').mockImplementationOnce(semLinha);
  await relatar(2);
  await expect(fila.iniciarSincronismo()).rejects.toThrow('Sem resposta');
  rede.ligada = true;
  await relatar(3);
  await fila.iniciarSincronismo();
  expect(chegaram()).toEqual([1, PROCESSO, 2, 3]);

  for (const processo of [4, 5]) await relatar(processo);
  // A second instance plays the app that ends: its send gets no answer, and the test goes on as
  // soon as that send has begun. It has its own queue, so `fila` isn't blocked behind it. What it
  // stored before sending must leave process 4 ahead of 5.
  await new Promise<void>(resolve => {
    enfileirar.mockImplementationOnce(() => new Promise(() => resolve()));
    void new AplicComunicacaoApi(new RepComunicacaoApi(ComunicacaoApi)).iniciarSincronismo();
  });
  await fila.iniciarSincronismo();
  expect(chegaram()).toEqual([1, PROCESSO, 2, 3, 4, 5]);
});

test.each([
  ['by itself', true],
  ['for the crew', false],
])('over a line that carries each photo slowly, a run %s keeps no report waiting', async (_, automatico) => {
  await getAplicSolicitacao().salvar({ id: 2, codigoSolicitacao: 91, codigoProcesso: PROCESSO + 1 });
  for (const codigo of [SOLICITACAO, 91]) await fotos.salvarFotos(codigo, [fotografar(`${codigo}`)]);
  const relogio = jest.spyOn(Date, 'now');
  const upload = jest.spyOn(getCliApiEncaminhamentos(), 'fotoAtendimentoEncaminhamentoUpload');
  // Each upload moves the clock on by 100 seconds, more than the 60 that one process may take
  // before the run gives up its turn. `Date.now()` is the mocked clock here, so the steps add up.
  upload.mockImplementation(async () => void relogio.mockReturnValue(Date.now() + 100_000));
  for (const processo of [PROCESSO, PROCESSO + 1, PROCESSO + 2])
    await fila.adicionarNovo(1, EnumOperacaoEnvio.InformarChegadaLocal, processo, '{}');
  await fila.iniciarSincronismo({ automatico });
  // The first process goes through whole and ends its turn. In the next one the report without
  // photos passes before the process that has one.
  expect([...servidor.estado.fila.values()].map(({ processo }) => processo - PROCESSO)).toEqual([0, 2, 1]);
});

test('while a photo takes its time, other reports go, and also if the app ends meanwhile', async () => {
  await getAplicSolicitacao().salvar({ id: 2, codigoSolicitacao: 91, codigoProcesso: PROCESSO + 1 });
  for (const codigo of [SOLICITACAO, 91]) await fotos.salvarFotos(codigo, [fotografar(`${codigo}`)]);
  // Takes the `reject` of the promise below, so the test decides when the hanging uploads fail.
  let desistir = (_: Error) => {};
  const linha = new Promise<void>((_, falhar) => (desistir = falhar));
  const upload = jest.spyOn(getCliApiEncaminhamentos(), 'fotoAtendimentoEncaminhamentoUpload');
  upload.mockReturnValue(linha);
  const relatar = (processo: number) =>
    fila.adicionarNovo(1, EnumOperacaoEnvio.InformarChegadaLocal, processo, '{}');
  const chegaram = () => [...servidor.estado.fila.values()].map(({ processo }) => processo - PROCESSO);

  const salvas = [SOLICITACAO, 91].map(codigo => fotos.uploadFotos(codigo));
  await relatar(PROCESSO + 2);
  await fila.iniciarSincronismo();
  // Both uploads still hang, yet the report of a process without photos gets through.
  expect(chegaram()).toEqual([2]);

  for (const processo of [PROCESSO, PROCESSO + 3]) await relatar(processo);
  const interrompido = fila.iniciarSincronismo();
  // The process must be stored as put off before its upload ends; only then can another life know
  // of it.
  while (!(await armazenamento.valores()).includes(`${PROCESSO}`)) await esperar(1);
  // A new instance has its own queue and shares only what is stored, like an app that is started
  // again.
  const outraVida = new AplicComunicacaoApi(new RepComunicacaoApi(ComunicacaoApi)).iniciarSincronismo();
  while (chegaram().length < 2) await esperar(1);
  expect(chegaram()).toEqual([2, 3]);

  desistir(semResposta());
  // `uploadFotos` resolves even when the upload fails; a rejection would end the test here.
  await Promise.all(salvas);
  await Promise.allSettled([interrompido, outraVida]);
  // Whoever has waited for it gives way. The second run may have come too late for that.
  expect(upload.mock.calls.length).toBeLessThan(3);
});

test('where only some photos get through, the others follow soon', async () => {
  semEsperas();
  await fotos.salvarFotos(SOLICITACAO, ['a', 'b', 'c', 'd'].map(fotografar));
  const foraDoAr = { recusa: '', status: 502 };
  servidor.falhas.push(foraDoAr);
  await expect(enviar()).rejects.toThrow('502');

  let envios = 0;
  // Takes the place of the failure that struck every request. Now only uploads are hit, and only
  // every second one: the first passes, the second gets a 502.
  servidor.falhas[0] = { ...foraDoAr, caminho: ENVIO, quando: () => envios++ % 2 === 1 };
  const inicio = Date.now();
  const relogio = jest.spyOn(Date, 'now');
  let minuto = 0;
  // Plays one automatic run per minute until the report has arrived. The count goes up once more
  // after the last run, so 3 means that the runs at minutes 0, 1 and 2 were enough.
  for (; !servidor.estado.fila.size; minuto++) {
    relogio.mockReturnValue(inicio + minuto * 60_000);
    await fila.iniciarSincronismo({ automatico: true }).catch(() => undefined);
  }
  expect(minuto).toBe(3);
});

test('a file that no photo and no draft knows leaves the device after a month', async () => {
  // Puts a file on the disk and dates it back by so many days. The name is also its content, which
  // the last check reads.
  const guardar = (nome: string, dias: number) => {
    disco.set(`documentos/${nome}`, Buffer.from(nome));
    gravados.set(nome, subDays(new Date(), dias));
  };
  for (const nome of ['foto-presa', 'foto-perdida', 'foto-guardada', 'foto-escolhida', 'mapa'])
    guardar(nome, 31);
  guardar('foto-recente', 29);
  // The system may name a folder in more than one way.
  await fotos.salvarFotos(SOLICITACAO, [{ caminhoCompleto: 'file:///data/data/zelto/foto-guardada' }]);
  // A photo that is chosen but not saved yet is known only to the draft, and that must be enough
  // to keep its file.
  await rascunhoDe(1, 'fotos').gravar({ linhas: [{ caminhoCompleto: 'documentos/foto-escolhida' }] });

  jest.spyOn(arquivos, 'apagar').mockRejectedValueOnce(new Error('busy'));
  await expect(fotos.apagarArquivosSemDono()).rejects.toThrow('busy');
  // The first deletion fails, so `foto-presa` stays, but `foto-perdida` still goes: one busy file
  // doesn't stop the rest, and the error comes afterwards. `mapa` is old and unknown too, yet it
  // isn't a photo.
  const restam = ['foto-presa', 'foto-guardada', 'foto-escolhida', 'mapa', 'foto-recente'];
  expect([...disco.values()].map(String)).toEqual(restam);
});

describe('a month after the work', () => {
  // An order that is done and was last changed 31 days ago. The cases below start from it and
  // alter only what should keep the files.
  const concluida: Partial<Encaminhamento> = {
    codigoZTSolicitacao: 1,
    situacao: EnumSituacaoEncaminhamento.Concluida,
    etapa: EnumEtapaEncaminhamento.Concluida,
    dataUltimaModificacao: subDays(new Date(), 31),
  };
  beforeEach(async () => {
    await getRepEncaminhamentos().salvar({ ...concluida, id: 1 });
    await fotos.salvarFotos(SOLICITACAO, [fotografar('a'), fotografar('b')]);
    // Without this the photos would still have to be sent, and their files would stay.
    await fotos.uploadFotos(SOLICITACAO);
  });

  test('the photos that the server has leave the device, and the next visit goes on after their places', async () => {
    jest.spyOn(arquivos, 'apagar').mockRejectedValueOnce(new Error('busy'));
    await expect(fotos.apagarArquivosAntigos()).rejects.toThrow('busy');
    // `b` is deleted although `a` failed, and the next call tries `a` again: a failed deletion
    // isn't taken as done.
    expect([...disco.values()].map(String)).toEqual(['a']);
    await fotos.apagarArquivosAntigos();
    expect(disco.size).toBe(0);

    servidor.estado.fotos.length = 0;
    await fotos.iniciarVisita(SOLICITACAO);
    await fotos.salvarFotos(SOLICITACAO, [fotografar('c')]);
    await enviar();
    // The files are gone, but places 0 and 1 stay taken, so the new photo gets 2 and replaces
    // neither on the server.
    expect(recebidas()).toEqual(['2 c.jpg']);
  });

  const { Aceito } = EnumSituacaoEncaminhamento;
  const { Pendente } = EnumEtapaEncaminhamento;
  // Each case gives the end of the test's name and a change that by itself must keep the files.
  test.each<[string, () => Promise<unknown>]>([
    [
      'one of them has still to be sent',
      async () => {
        // Offline, so that the new photo is sure to be unsent when the deletion runs.
        rede.ligada = false;
        await fotos.salvarFotos(SOLICITACAO, [fotografar('c')]);
      },
    ],
    [
      'the request has another order, which is open',
      () => getRepEncaminhamentos().salvar({ ...concluida, id: 2, situacao: Aceito, etapa: Pendente }),
    ],
    [
      'the request had one lately',
      () =>
        getRepEncaminhamentos().salvar({
          ...concluida,
          id: 2,
          dataUltimaModificacao: subDays(new Date(), 29),
        }),
    ],
  ])('they stay if %s', async (_, mudar) => {
    await mudar();
    // Read after the change, since the first case adds a file of its own.
    const antes = [...disco.keys()];
    await fotos.apagarArquivosAntigos();
    expect([...disco.keys()]).toEqual(antes);
  });
});
