/**
 * Builds the lint settings that keep the source in layers. Small import and syntax bans are
 * defined first, and helper functions combine them into the rules for one floor, for one kind of
 * file or for one subject. The exported list runs from the general to the particular. Where
 * several entries match a file, the last one that sets a rule replaces its options instead of
 * adding to them, so every entry must carry the full set of bans for its files.
 */
const expo = require('eslint-config-expo/flat');

/** The floors of src, from the ground up: each folder knows only those before it. */
const ANDARES = [
  'platform',
  'enums',
  'database',
  'base',
  'listas',
  'domain',
  'map',
  'estado',
  'services',
  'printing',
  'componentes',
  'atendimento',
  'visita',
  'apresentacao',
  'app',
];

/** The subjects of src/atendimento that others build on: each knows only those before it. */
const ASSUNTOS_COMUNS = ['assistente', 'decisao', 'faturas', 'pdf', 'vistoriaPadrao', 'aferirMedidor'];

/**
 * Matches "expo", "expo/config" and "expo-camera", but lets "expo-linear-gradient" and "expo-font"
 * through, since they serve drawing.
 */
const dispositivo = {
  regex:
    '^(expo(-(?!linear-gradient|font)|$|/)|react-native-(background-fetch|bluetooth|maps)|@react-native-community/netinfo|@sentry/)',
  message: 'Only src/platform may use a device library.',
};
const banco = { regex: '^typeorm', message: 'Screens reach the database through application services.' };
const http = { regex: '^axios', message: 'Only src/base talks HTTP; use a client over ClienteApiZelto.' };
const toque = {
  regex: '^react-native$',
  importNames: ['Pressable'],
  message: 'Use Toque: it ignores the second tap of a double tap.',
};
/**
 * Types may still come from these lists, as for a ref or a prop; it is the component itself that
 * is refused.
 */
const rolagem = {
  regex: '^react-native$',
  importNames: ['ScrollView', 'FlatList', 'SectionList'],
  allowTypeImports: true,
  message: 'Use Rolavel: what it holds can be pressed while the keyboard is open.',
};
/**
 * The "$" after react keeps "react-redux" allowed, while "react-native" has none and so takes in
 * every package whose name begins with it.
 */
const telas = {
  regex: '^(react$|react-native|@/componentes/)',
  message: 'A .ts file here is read by the background task, too: what draws stands in a .tsx file.',
};

/**
 * Without this a path such as "../../visita/x" would slip past the floor patterns, which look for
 * names beginning with "@/".
 */
const pastaAcima = {
  regex: '^\\.\\./',
  message: 'Name what stands in another folder from "@/" on, so that its floor shows.',
};

/**
 * Given "assistente" and "decisao", it refuses "@/atendimento/faturas/x" and "./faturas/x" but
 * accepts "./decisao/x". A file beside the importing one, "./x", has no second slash and passes.
 * An empty list refuses every subject folder.
 */
const assuntosAlem = conhecidos => ({
  regex: `^(@/atendimento|\\.)/(?!(${conhecidos.join('|')})/)[^/]+/`,
  message: 'A subject knows only the common ones before it; what joins subjects stands in src/visita.',
});

/**
 * Looks at functions handed directly to a call of "unidade" and finds "this" at any depth inside
 * them.
 */
const foraDaUnidade = {
  selector: 'CallExpression[callee.property.name="unidade"] > :function ThisExpression',
  message: 'Within a unit of writes use what it hands in: "this" would write outside of it.',
};

/** In what is handed a running unit, but not in what waits for its end. */
const servicoForaDaUnidade = {
  selector:
    ':matches(CallExpression[callee.property.name="unidade"] > :function, :function:has(> Identifier.params[name="t"])) ' +
    'CallExpression[callee.name=/^get(Aplic|Rep)[A-Z]/]' +
    ':not([parent.property.name="em"], CallExpression[callee.name="aposUnidade"] *)',
  message:
    'Within a unit of writes use "eu.com(getAplic…)" or "getAplic…().em(t)": alone it would write outside of it.',
};

/**
 * Counts arguments: a call of useFormulario or useLinhas with fewer than four is refused.
 */
const semRascunho = {
  selector: 'CallExpression[callee.name=/^use(Formulario|Linhas)$/][arguments.length<4]',
  message: 'Give the form a draft, its last argument: what is typed here outlives the end of the app.',
};

/** A folder's own setting replaces the general one. */
const sintaxe = (...outras) => ({
  'no-restricted-syntax': ['error', foraDaUnidade, servicoForaDaUnidade, ...outras],
});

/**
 * For "listas" the floors above start at "domain", so "@/domain/x" is refused there and "@/base/x"
 * is not. The name must stand in ANDARES: an unknown one has index -1, and then every floor would
 * count as above.
 */
const proibir = (andar, ...outros) => {
  const acima = ANDARES.slice(ANDARES.indexOf(andar) + 1);
  const andares = {
    regex: `^@/(${acima.join('|')})/`,
    message: `src/${andar} knows only the floors below it.`,
  };
  // The top floor, "app", has nothing above it and gets no floor pattern.
  const patterns = [...(acima.length ? [andares] : []), pastaAcima, ...outros];
  return { 'no-restricted-imports': ['error', { patterns }] };
};

/**
 * The lowest floor may use device libraries but neither the database nor HTTP; "base" may use both
 * of those but no device library. Floors that draw lose all three, along with the raw touch and
 * scroll components, and the rest may still import typeorm.
 */
const regras = andar => {
  if (andar === 'platform') return proibir(andar, banco, http);
  if (andar === 'base') return proibir(andar, dispositivo);
  if (['componentes', 'apresentacao'].includes(andar))
    return proibir(andar, dispositivo, banco, http, toque, rolagem);
  return proibir(andar, dispositivo, http);
};

/** Of the floors whose services and screens stand side by side. */
const regrasDoServico = (andar, pasta, ...outros) => [
  {
    files: [`${pasta}/**/*.tsx`],
    ignores: ['**/*.test.*'],
    rules: proibir(andar, dispositivo, banco, http, toque, rolagem, ...outros),
  },
  {
    files: [`${pasta}/**/*.ts`],
    ignores: ['**/*.test.*'],
    rules: proibir(andar, dispositivo, http, telas, ...outros),
  },
];

// The order matters. A file such as src/atendimento/decisao/x.ts matches the entry of its floor,
// then that of the whole folder, then that of its subject, and the last one decides its imports:
// of the common subjects it may name "assistente" alone.
module.exports = [
  ...expo,
  { ignores: ['dist/', 'android/', '.expo/', 'node_modules/', 'coverage/'] },
  {
    files: ['**/*.ts', '**/*.tsx'],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: process.cwd() } },
    rules: {
      'import/order': [
        'warn',
        {
          groups: [['builtin', 'external'], 'internal', 'parent', 'sibling', 'index'],
          pathGroups: [{ pattern: '@/**', group: 'internal' }],
          'newlines-between': 'always',
          alphabetize: { order: 'asc', caseInsensitive: true },
        },
      ],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-require-imports': ['error', { allow: ['\\.(png|woff2)$'] }],
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', name: 'test', package: 'node:test' }] },
      ],
      '@typescript-eslint/unbound-method': ['error', { ignoreStatic: true }],
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      ...sintaxe(),
    },
  },
  { files: ['app.config.js'], languageOptions: { globals: { __dirname: 'readonly' } } },
  { files: ['**/*.test.*'], rules: { '@typescript-eslint/unbound-method': 'off' } },
  // The type of an enumeration bears the name of its value.
  { files: ['src/enums/**'], rules: { '@typescript-eslint/no-redeclare': 'off' } },
  ...ANDARES.map(andar => ({
    files: [`src/${andar}/**`],
    ignores: ['**/*.test.*', '**/Toque.tsx', '**/Rolavel.tsx'],
    rules: regras(andar),
  })),
  {
    files: ['src/atendimento/**', 'src/visita/**'],
    // One switch, set right before the press that saves it.
    ignores: ['**/*.test.*', '**/EtapaConfirmarBoletim.tsx'],
    rules: sintaxe(semRascunho),
  },
  ...regrasDoServico('visita', 'src/visita'),
  ...regrasDoServico('atendimento', 'src/atendimento', assuntosAlem(ASSUNTOS_COMUNS)),
  ...ASSUNTOS_COMUNS.flatMap((assunto, i) =>
    regrasDoServico('atendimento', `src/atendimento/${assunto}`, assuntosAlem(ASSUNTOS_COMUNS.slice(0, i))),
  ),
];
