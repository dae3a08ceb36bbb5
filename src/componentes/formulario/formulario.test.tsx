/*
 * Exercises the form's contract in two ways: through the rendered Tela, whose fields and buttons
 * are found by label, and through EstadoFormulario alone, where drafts and changes of number
 * matter more than the screen. Reading, searching and saving go to three shared mocks whose
 * promises stay open until a test answers or fails them, so a test decides what happens while
 * something is pending. The usual order is to open, answer the read, type, press, and then answer
 * whatever was asked for. Drafts are looked up by key, so a second form with the same key stands
 * for reopening.
 */
import { act, fireEvent, screen } from '@testing-library/react';

import { agora, hoje } from '@/base/datas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { rascunhoDe, type Rascunho } from '@/estado/rascunhos';
import { abrirTela, apertar } from '@/testes/tela';

import { chave, dia, hora, numero, texto } from './campos';
import { EstadoFormulario, type Campos } from './estadoFormulario';
import { Formulario } from './Formulario';
import { useFormulario } from './useFormulario';

interface Medicao {
  medidor: string;
  marca: string;
  constante: string;
  lacrado: boolean;
  lacre: string;
  data: string;
}

/** Promises that the test settles when it likes, the latest one. */
function respostas<T>() {
  // Used as a stack: an answer goes to the newest open request. Requests that a test leaves open
  // stay at the bottom for the tests after it, so ask for something before answering, or an old
  // promise is settled instead.
  const abertas: { resolver: (valor: T) => void; falhar: (falha: Error) => void }[] = [];
  const pedir = jest.fn(
    (..._: unknown[]) => new Promise<T>((resolver, falhar) => abertas.push({ resolver, falhar })),
  );
  return {
    pedir,
    // The async act lets the form's reactions to the answer run and render before the test goes
    // on. With nothing open, the optional call does nothing.
    responder: (valor: T) => act(async () => abertas.pop()?.resolver(valor)),
    falhar: (mensagem: string) => act(async () => abertas.pop()?.falhar(new Error(mensagem))),
  };
}

/**
 * Shared by the searches of Medidor and Marca, and by an effect in one of the draft tests, so the
 * latest request of any of them gets the answer.
 */
const consulta = respostas<Partial<Medicao>>();
const leitura = respostas<object | null>();
const gravacao = respostas<void>();

/**
 * The fields differ on purpose: a save waits for the search of Medidor but not for that of Marca,
 * which has `semEspera`, and switching Lacrado off both writes 'nenhum' into Lacre and hides it.
 */
const campos: Campos<Medicao> = {
  medidor: numero('Medidor', { erro: 'Informe o medidor', buscar: consulta.pedir }),
  marca: texto('Marca', { buscar: consulta.pedir, semEspera: true }),
  constante: numero('Constante'),
  lacrado: chave('Lacrado', { aoMudar: lacrado => (lacrado ? {} : { lacre: 'nenhum' }) }),
  lacre: texto('Lacre', { erro: '', visivel: ({ lacrado }) => lacrado }),
  data: dia('Data', {
    // Conditions see the texts of the fields, not the record's numbers: a stored 0 arrives here as
    // '0' and hides Data.
    visivel: ({ constante }) => constante !== '0',
    editavel: ({ marca }) => marca !== 'Fixa',
  }),
};

function Tela({ rascunho }: { rascunho?: Rascunho }) {
  const form = useFormulario(campos, leitura.pedir, gravacao.pedir, rascunho);
  // Changes and saves in one handler, with no render in between, so the save has to take its
  // values from the form's state and not from those last rendered.
  const corrigirESalvar = () => {
    form.mudar({ marca: 'Corrigida' });
    void form.salvar();
  };
  return (
    <>
      <Formulario {...form} />
      <DefaultButton onPress={form.salvar}>Salvar</DefaultButton>
      <DefaultButton onPress={corrigirESalvar}>Corrigir e salvar</DefaultButton>
    </>
  );
}

const campo = (rotulo: string) => screen.getByLabelText<HTMLInputElement>(rotulo);
/**
 * Puts the whole text in at once, not key by key; '04022026' reaches the Data field as one change.
 */
const digitar = (rotulo: string, value: string) => fireEvent.change(campo(rotulo), { target: { value } });

/**
 * The effect in useFormulario asks for the record once the screen is mounted, so the screen must
 * be open before the answer is given. Null stands for no record.
 */
const abrir = async (registro: object | null) => {
  abrirTela(<Tela />);
  await leitura.responder(registro);
};

// Forgets the recorded calls, so that counts start from zero, but keeps the implementations and
// any promises still open.
beforeEach(() => jest.clearAllMocks());

test('saves the present values, as the record holds them', async () => {
  await abrir({ medidor: 12, marca: 'Antiga', lacre: 'L1', lacrado: true, data: new Date(2026, 1, 3) });
  expect(campo('Data').value).toBe('03/02/2026');
  digitar('Constante', '1,5');
  digitar('Data', '04022026');

  await apertar('Corrigir e salvar');

  // Texts go back to the record's types: '1,5' becomes 1.5, and the typed 04022026 becomes 4
  // February, since months count from 0 in Date.
  expect(gravacao.pedir).toHaveBeenCalledWith({
    medidor: 12,
    marca: 'Corrigida',
    constante: 1.5,
    lacrado: true,
    lacre: 'L1',
    data: new Date(2026, 1, 4),
  });
});

test('a day that was never set is shown empty and stays unset', async () => {
  // The first day of 1900 stands for no day. It is shown as an empty field, yet an untouched field
  // must give back this same date.
  const data = new Date(1900, 0, 1);
  await abrir({ medidor: 12, data });
  expect(campo('Data').value).toBe('');
  await apertar('Salvar');
  expect(gravacao.pedir).toHaveBeenCalledWith(expect.objectContaining({ data }));
});

test('the first key takes the place of what stands for nothing, and of nothing else', async () => {
  // Answers the part of the text that is selected after focus. An empty answer means that the next
  // key would replace nothing.
  const marcado = async (rotulo: string, valor: string) => {
    digitar(rotulo, valor);
    const entrada = campo(rotulo);
    entrada.setSelectionRange(0, 0);
    act(() => entrada.focus());
    // Lets one timer turn pass, so that a selection made shortly after the focus event counts too.
    await act(() => new Promise(seguir => setTimeout(seguir)));
    const { selectionStart, selectionEnd } = entrada;
    // Focusing a field that already has the focus fires no event, so each round has to leave it
    // for the next one to mean anything.
    act(() => entrada.blur());
    return valor.slice(selectionStart!, selectionEnd!);
  };
  await abrir({ medidor: 12 });
  expect(await marcado('Constante', '0')).toBe('0');
  expect(await marcado('Marca', ' ')).toBe(' ');
  // None of these may be selected: '0,' is the start of a decimal, and a '0' in a text field is
  // content, unlike in a number field.
  for (const [rotulo, valor] of [
    ['Constante', '45231'],
    ['Constante', '0,'],
    ['Marca', '0'],
    ['Marca', '0012345'],
  ])
    expect(await marcado(rotulo, valor)).toBe('');
});

test('a late answer fills in only what the crew has left alone', async () => {
  await abrir(null);
  digitar('Medidor', '7');
  await apertar('Pesquisar Medidor');
  digitar('Marca', 'Minha');
  await consulta.responder({ marca: 'Do servidor', constante: '3' });
  expect([campo('Marca').value, campo('Constante').value]).toEqual(['Minha', '3']);

  await apertar('Pesquisar Medidor');
  // The open search was for 7. With 8 in the field its '4' is dropped, and the '3' found for 7
  // before has gone as well, which leaves Constante empty.
  digitar('Medidor', '8');
  await consulta.responder({ constante: '4' });
  expect(campo('Constante').value).toBe('');
});

test('one save at a time, and a failed one loses nothing', async () => {
  await abrir(null);
  digitar('Medidor', '7');
  await apertar('Salvar');
  // The first save is still open, so this press must not reach `gravar`. Once that save has
  // failed, a further press does.
  await apertar('Salvar');
  expect(gravacao.pedir).toHaveBeenCalledTimes(1);

  await gravacao.falhar('Sem espaço');
  expect(screen.getByText('Sem espaço')).toBeTruthy();
  expect(campo('Medidor').value).toBe('7');

  await apertar('Salvar');
  expect(gravacao.pedir).toHaveBeenCalledTimes(2);
});

test('refuses what is wrong among the fields shown, and marks it, with the reason, until it is right', async () => {
  await abrir({ constante: 0, lacrado: true, lacre: '' });
  // No longer '0', so Data is on show again; empty, it is not among the marked fields. Two
  // separators make the number invalid.
  digitar('Constante', '1.2.3');
  await apertar('Salvar');
  const marcados = () =>
    screen.queryAllByRole('button', { name: /^Ajuda de/ }).map(b => b.getAttribute('aria-label'));
  expect(marcados()).toEqual(['Ajuda de Medidor', 'Ajuda de Constante', 'Ajuda de Lacre']);
  for (const motivo of ['Informe o medidor', 'Número inválido.', 'Campo obrigatório']) {
    expect(screen.getByText(motivo)).toBeTruthy();
  }

  digitar('Medidor', '7');
  // A mark goes as soon as its field is right, without another save. '1.2.' is still no number, so
  // this one stays.
  digitar('Constante', '1.2.');
  expect(marcados()).toEqual(['Ajuda de Constante', 'Ajuda de Lacre']);
  expect(screen.getByText('Número inválido.')).toBeTruthy();

  digitar('Constante', '1.2');
  // Switching off hides Lacre, and its mark with it. The hidden field is still saved, with the
  // 'nenhum' that the switch wrote.
  fireEvent.click(screen.getByRole('switch'));
  expect(marcados()).toEqual([]);
  await apertar('Salvar');
  expect(gravacao.pedir).toHaveBeenCalledWith(expect.objectContaining({ lacre: 'nenhum', constante: 1.2 }));
});

test('a save that is pressed while the record is being read waits for it', async () => {
  abrirTela(<Tela />);
  await apertar('Salvar');
  expect(gravacao.pedir).not.toHaveBeenCalled();
  // Save is not pressed again: the press made during the read goes through now, with the values
  // just read.
  await leitura.responder({ medidor: 12 });
  expect(gravacao.pedir).toHaveBeenCalledWith(expect.objectContaining({ medidor: 12 }));
});

test('a save waits for the look-up that it depends on, and stays undone without its answer', async () => {
  await abrir(null);
  digitar('Medidor', '7');
  await apertar('Pesquisar Medidor');
  await apertar('Salvar');
  // The failed search takes the waiting save with it. After the message is closed, nothing is
  // saved until Salvar is pressed anew.
  await consulta.falhar('Sem sinal');
  await screen.findByText('Sem sinal');
  await apertar('Ok');
  expect(gravacao.pedir).not.toHaveBeenCalled();

  await apertar('Pesquisar Medidor');
  await apertar('Salvar');
  expect(gravacao.pedir).not.toHaveBeenCalled();
  // Typed after the save was pressed, this gives way to the answer that the save is waiting for,
  // unlike what is typed during a search alone.
  digitar('Marca', 'Tarde demais');
  await consulta.responder({ marca: 'Do servidor' });
  expect(gravacao.pedir).toHaveBeenCalledWith(expect.objectContaining({ marca: 'Do servidor' }));
});

test('a save does not wait for a search whose answer can be typed, and drops what comes later', async () => {
  await abrir({ medidor: 12, constante: 2 });
  await apertar('Pesquisar Marca');
  await apertar('Salvar');
  expect(gravacao.pedir).toHaveBeenCalledWith(expect.objectContaining({ constante: 2 }));
  await gravacao.responder();
  // The save is done by now, so this answer must not put '3' over the 2 that was saved.
  await consulta.responder({ constante: '3' });
  expect(campo('Constante').value).toBe('2');
});

describe('when another number is typed', () => {
  type Medidor = Pick<Medicao, 'medidor' | 'marca' | 'constante'> & { mesmo: boolean };
  // Hides the outer `campos`. `inicialDe` ties the initial Marca to the number, so it goes when
  // the number changes, while the initial '0' of Constante has no such tie and stays.
  const campos: Campos<Medidor> = {
    medidor: numero('Medidor', { buscar: consulta.pedir, semEspera: true }),
    marca: texto('Marca', {
      inicial: 'Da unidade',
      inicialDe: 'medidor',
      // Marca is locked as long as its text comes from a search for the present number.
      editavel: (_, buscada) => !buscada,
    }),
    constante: numero('Constante', { inicial: '0' }),
    mesmo: chave('Mesmo medidor', {
      // Switching off returns no changes, so what was copied remains until the number itself
      // changes.
      aoMudar: mesmo => (mesmo ? { medidor: '7', marca: 'Copiada', constante: '2' } : {}),
    }),
  };
  const achado = { marca: 'Achada', constante: '4' };

  // Each row gives the steps, what must remain once another number is typed, and whether Marca can
  // be edited before that.
  test.each<[string, (form: EstadoFormulario<Medidor>) => unknown, Partial<Medidor>, boolean]>([
    [
      'what the form has opened with goes, and comes back',
      () => undefined,
      { marca: '', constante: '0' },
      true,
    ],
    [
      'what a search has found goes, and comes back',
      async form => {
        form.mudar({ medidor: '7' });
        void form.buscar('medidor');
        await consulta.responder(achado);
      },
      { marca: '', constante: '' },
      false,
    ],
    [
      'what was typed during the search, or after it, stays',
      async form => {
        void form.buscar('medidor');
        form.mudar({ marca: 'Minha' });
        await consulta.responder(achado);
        form.mudar({ constante: '40' });
      },
      { marca: 'Minha', constante: '40' },
      true,
    ],
    [
      'what was copied with the number goes, and comes back',
      form => {
        form.mudar({ mesmo: true });
        form.mudar({ mesmo: false });
      },
      { marca: '', constante: '' },
      true,
    ],
  ])('%s, also after the card was closed', async (nome, preencher, restante, editavel) => {
    // Runs each row twice: with one form throughout, and with a new form opened from the draft
    // before each change of number. The key holds both name and flag, so runs share no draft.
    for (const fechado of [false, true]) {
      const rascunho = rascunhoDe(7, `${nome} ${fechado}`);
      const abrirForm = async () => {
        const aberto = new EstadoFormulario(campos, rascunho);
        aberto.assinar(() => undefined);
        await aberto.ler(async () => null);
        return aberto;
      };
      let form = await abrirForm();
      await preencher(form);
      if (fechado) form = await abrirForm();
      const { valores } = form.atual();
      expect(form.estaEditavel('marca')).toBe(editavel);
      form.mudar({ medidor: '8' });
      expect(form.atual().valores).toMatchObject(restante);
      expect(form.estaEditavel('marca')).toBe(true);
      // Reopened while '8' is in place, the form can know what belonged to the former number only
      // from the draft.
      if (fechado) form = await abrirForm();
      form.mudar({ medidor: valores.medidor });
      expect(form.atual().valores).toEqual(valores);
      expect(form.estaEditavel('marca')).toBe(editavel);
    }
  });

  test('what was found for the former one counts for nothing there, and what is typed stays', async () => {
    const form = new EstadoFormulario(campos);
    await form.ler(async () => null);
    form.mudar({ medidor: '7' });
    void form.buscar('medidor');
    await consulta.responder(achado);
    form.mudar({ medidor: '8' });
    // The same text as was found for 7, but typed for 8: it counts as typed, so it can be edited
    // and survives the change to 9.
    form.mudar({ marca: 'Achada' });
    expect(form.estaEditavel('marca')).toBe(true);
    form.mudar({ medidor: '9' });
    expect(form.atual().valores).toMatchObject({ marca: 'Achada', constante: '' });
    form.mudar({ marca: 'Minha' });
    form.mudar({ medidor: '7' });
    expect(form.atual().valores).toMatchObject({ marca: 'Minha', constante: '4' });
  });

  test('what a search has not found can be typed, and stays when it is searched for again', async () => {
    const form = new EstadoFormulario(campos);
    await form.ler(async () => null);
    form.mudar({ medidor: '7' });
    // The first round finds nothing for Marca, which stays open to typing. The second gets the
    // same answer, and it must not wipe the 'Minha' typed in between.
    for (const marca of ['', 'Minha']) {
      void form.buscar('medidor');
      await consulta.responder({ marca: '', constante: '4' });
      expect(form.atual().valores).toMatchObject({ marca, constante: '4' });
      expect(form.estaEditavel('marca')).toBe(true);
      form.mudar({ marca: 'Minha' });
    }
  });

  test('what was saved stays', async () => {
    const form = new EstadoFormulario(campos);
    // Marca has the same text as its initial value, but it was read from the record, so a new
    // number does not clear it.
    await form.ler(async () => ({ medidor: 7, marca: 'Da unidade', constante: 4 }));
    form.mudar({ medidor: '8' });
    expect(form.atual().valores).toMatchObject({ marca: 'Da unidade', constante: '4' });
  });
});

test.each([
  ['hidden', 'Constante', '0'],
  ['locked', 'Marca', 'Fixa'],
])('half a date is refused; in a field that is %s since, what was read is saved', async (_, outro, valor) => {
  const data = new Date(2026, 1, 3);
  await abrir({ medidor: 12, constante: 1, data, lacrado: true, lacre: 'L1' });
  // The mask turns this into '01/02', a day without a year.
  digitar('Data', '0102');
  await apertar('Salvar');
  expect(gravacao.pedir).not.toHaveBeenCalled();
  expect(await screen.findByText('Verifique: Data')).toBeTruthy();

  // Data can no longer be corrected now that it is hidden or locked, so the half date is left
  // aside and the date that was read is saved.
  digitar(outro, valor);
  await apertar('Salvar');
  expect(gravacao.pedir).toHaveBeenCalledWith(expect.objectContaining({ data }));
});

test('what was typed outlives the form, and only that; it goes when it is saved', async () => {
  const abrirComRascunho = async (registro: object) => {
    const { unmount } = abrirTela(<Tela rascunho={rascunhoDe(7, 'medicao')} />);
    await leitura.responder(registro);
    await screen.findByLabelText('Marca');
    return unmount;
  };
  const fechar = await abrirComRascunho({ medidor: 1, marca: 'Antiga' });
  digitar('Marca', 'Nova');
  fechar();

  const salva = await abrirComRascunho({ medidor: 2, marca: 'Antiga' });
  // Medidor was not typed, so it follows the record from 1 to 2, while Marca comes from the draft.
  expect([campo('Medidor').value, campo('Marca').value]).toEqual(['2', 'Nova']);
  await apertar('Salvar');
  await gravacao.responder();
  expect(await rascunhoDe(7, 'medicao').ler()).toBeUndefined();
  salva();

  // The record has been read again, and doesn't hold it.
  const aberto = new EstadoFormulario(campos, rascunhoDe(7, 'medicao'));
  await aberto.ler(async () => null);
  aberto.mudar({ marca: 'Nova' });
  await aberto.ler(async () => null);
  expect(await rascunhoDe(7, 'medicao').ler()).toEqual({ marca: 'Nova' });

  // The app ended right after the save.
  await rascunhoDe(7, 'medicao').gravar({ marca: 'Nova', constante: '2,50' });
  // The draft now says nothing that the record doesn't: '2,50' and 2.5 are the same number. It is
  // dropped on reading.
  const buscando = await abrirComRascunho({ medidor: 2, marca: 'Nova', constante: 2.5 });
  expect(await rascunhoDe(7, 'medicao').ler()).toBeUndefined();

  // An answer that comes after the form has gone.
  await apertar('Pesquisar Medidor');
  buscando();
  await consulta.responder({ constante: '3' });
  expect(await rascunhoDe(7, 'medicao').ler()).toBeUndefined();
});

test('a draft takes a change over together with its effect', async () => {
  const campos = { medidor: texto('Medidor', { aoMudar: consulta.pedir }), marca: texto('Marca') };
  const form = new EstadoFormulario<Pick<Medicao, 'medidor' | 'marca'>>(campos, rascunhoDe(7, 'efeito'));
  form.assinar(() => undefined);
  await form.ler(async () => null);
  const guardado = () => rascunhoDe(7, 'efeito').ler();

  form.mudar({ medidor: '7' });
  // The effect of the change is still open, so the draft holds back; half of a change would be
  // restored without the rest.
  expect(await guardado()).toBeUndefined();
  await consulta.responder({ marca: 'Do servidor' });
  expect(await guardado()).toEqual({ medidor: '7', marca: 'Do servidor' });
  form.mudar({ medidor: '8' });
  form.mudar({ marca: 'Minha' });
  // Even Marca, which has no effect of its own, waits here, and the draft keeps its last complete
  // state. When the effect fails, both typed values are stored without it.
  expect(await guardado()).toEqual({ medidor: '7', marca: 'Do servidor' });
  await consulta.falhar('Banco ocupado');
  expect(await guardado()).toEqual({ medidor: '8', marca: 'Minha' });
});

test.each([
  [
    'what the form has offered by itself stays beside what was typed, unless nobody could change it',
    { nota: 'Nova' },
    { data: '02/03/2026', hora: '23:50', emissao: '03/03/2026', saida: '03/03/2026', horaSaida: '00:10' },
  ],
  [
    'an hour that was typed keeps its day',
    { horaSaida: '23:40' },
    { data: '02/03/2026', hora: '23:50', emissao: '03/03/2026', saida: '02/03/2026', horaSaida: '23:40' },
  ],
  [
    'without a word that was typed, all moments are the present ones',
    { nota: '' },
    { data: '03/03/2026', hora: '00:10', emissao: '03/03/2026', saida: '03/03/2026', horaSaida: '00:10' },
  ],
])('after midnight %s', async (nome, digitado, momentos) => {
  // Only the two named timers stay real, so waiting still works while the clock is set by hand.
  // The times carry no zone and are read as local, like the expected texts.
  jest.useFakeTimers({ now: new Date('2026-03-02T23:50:00'), doNotFake: ['setTimeout', 'setInterval'] });
  const abrirForm = async () => {
    const campos = {
      nota: texto('Nota'),
      data: dia('Data', { inicial: hoje }),
      hora: hora('Hora', { inicial: agora }),
      emissao: dia('Emissão', { inicial: hoje, editavel: () => false }),
      saida: dia('Data da saída'),
      horaSaida: hora('Hora da saída'),
    };
    const form = new EstadoFormulario<Record<keyof typeof campos, string>>(campos, rascunhoDe(7, nome));
    // The record answers the moment of reading, so Data da saída moves to the new day on the
    // second opening unless the draft holds it.
    await form.ler(async () => ({ saida: new Date(), horaSaida: agora() }));
    return form;
  };
  try {
    (await abrirForm()).mudar(digitado);
    jest.setSystemTime(new Date('2026-03-03T00:10:00'));
    expect((await abrirForm()).atual().valores).toMatchObject({ ...digitado, ...momentos });
  } finally {
    // Runs after a failed expectation too, or the tests that follow would keep the false clock.
    jest.useRealTimers();
  }
});

test('the hour that was offered beside a text goes with it when the text is taken back after a restart', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-02T17:24:00'), doNotFake: ['setTimeout', 'setInterval'] });
  const abrirForm = async () => {
    const campos = { nota: texto('Nota'), hora: hora('Hora', { inicial: agora }) };
    const form = new EstadoFormulario<Record<keyof typeof campos, string>>(campos, rascunhoDe(7, 'desfeito'));
    await form.ler(async () => null);
    return form;
  };
  try {
    (await abrirForm()).mudar({ nota: 'Nova' });
    jest.setSystemTime(new Date('2026-03-02T17:50:00'));
    const reaberto = await abrirForm();
    reaberto.mudar({ nota: 'Outra' });
    // The hour stays at the 17:24 offered beside the first text, although the form was reopened at
    // 17:50.
    expect(await rascunhoDe(7, 'desfeito').ler()).toEqual({ nota: 'Outra', hora: '17:24' });
    reaberto.mudar({ nota: '' });
    expect(await rascunhoDe(7, 'desfeito').ler()).toBeUndefined();
  } finally {
    jest.useRealTimers();
  }
});

test('what was typed stays typed when the record is read again', async () => {
  const campos = { nota: texto('Nota'), marca: texto('Marca') };
  const form = new EstadoFormulario<Record<keyof typeof campos, string>>(campos, rascunhoDe(7, 'relido'));
  await form.ler(async () => null);
  form.mudar({ nota: 'Nova' });
  await form.ler(async () => null);
  // This change writes the draft anew. Had the second read taken Nota for a value of the record,
  // it would be missing there.
  form.mudar({ marca: 'Minha' });
  expect(await rascunhoDe(7, 'relido').ler()).toEqual({ nota: 'Nova', marca: 'Minha' });
});

test('a record that could not be read can be read again, but not saved over, nor what was typed', async () => {
  const rascunho = rascunhoDe(7, 'ilegivel');
  await rascunho.gravar({ constante: '2' });
  abrirTela(<Tela rascunho={rascunho} />);
  await leitura.falhar('Banco ocupado');
  // Changing and saving are both tried while there is no record to start from: nothing may be
  // saved, and the draft's Constante must still be there after the retry.
  await apertar('Corrigir e salvar');
  expect(gravacao.pedir).not.toHaveBeenCalled();
  expect(screen.queryByLabelText('Medidor')).toBeNull();

  await apertar('Tentar novamente');
  await leitura.responder({ medidor: 5 });
  expect([campo('Medidor').value, campo('Constante').value]).toEqual(['5', '2']);
});
