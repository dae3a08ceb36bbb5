/** The ends of a gradient. */
export type Par = readonly [string, string];

const gradient = {
  roxo: ['#7C4AE2', '#513CDC'],
  azul: ['#3C52BE', '#57A0FF'],
  amarelo: ['#D57D0A', '#FFE000'],
  laranja: ['#A70B0A', '#D57D0A'],
  laranjaAccent: ['#DB8031', '#D57D0A'],
  verde: ['#78AA43', '#BDCE4B'],
  vermelho: ['#93291e', '#ed213a'],
  desabilitado: ['#636363', '#d7d2cc'],
} satisfies Record<string, Par>;

/** Every colour, gradient and font of the application. */
export const paleta = {
  colors: {
    primary: '#78AA43',
    primaryDark: '#78AA43',
    accent: '#78AA43',
    background: '#131313',
    onBackground: '#FFFFFF',
    surface: '#202020',
    onSurface: '#101010',
    surfaceVariant: '#FFFFFF',
    onSurfaceVariant: '#101010',
    text: '#FFFFFF',
    icons: '#FFFFFF',
    error: '#D43F3F',
    warn: '#ed6c02',
    warn2: '#ff8b2d',
    orange: '#DB8031',
    blue: '#2981E6',
    lightButton: '#f4f4f4',
    backdrop: 'rgba(0, 0, 0, 0.5)',
    divider: '#FFFFFF1F',
    disabled: 'rgba(0, 0, 0, 0.26)',
    notification: '#f50057',
    placeholder: '#9e9e9e',
    /** Behind selected text, which stays readable. */
    selection: '#dedddc4D',
    formField: '#9B9B9B',
    /** A field that the crew can't change. */
    locked: '#2B2B2B',
    lockedText: '#C4C4C4',
    btnDisabled: '#9ba692',
    gradient: gradient as Record<keyof typeof gradient, Par>,
    button: { texto: '#1C1E1B' },
    status: {
      rascunho: '#fff',
      concluido: '#2ecc71',
      cancelado: '#bdc3c7',
      emExecucao: '#f1c40f',
      aguardandoVerificacao: '#e67e22',
      analiseCausa: '#2980b9',
    },
    padroes: {
      cinza: '#666',
      verde: '#9CCC65',
      amarelo: '#FDD835',
      verdeEscuro: '#009788',
      vermelho: '#D43F3F',
      branco: '#dedddc',
      silver: '#bfbfbf',
      azul: '#00518f',
      laranja: '#fe8c00',
      laranjaAccent: '#A70B0A',
      azulMapa: '#268bff',
      preto: '#000000',
    },
  },
  /** Each face by its name alone: asked for a bold one besides, Android takes its own font. */
  fonts: {
    regular: { fontFamily: 'Roboto-Regular' },
    medium: { fontFamily: 'Roboto-Medium' },
    bold: { fontFamily: 'Roboto-Bold' },
  },
} as const;
