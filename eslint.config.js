const expo = require('eslint-config-expo/flat');

const proibir = (...patterns) => ['error', { patterns }];

const dispositivo = {
  regex:
    '^(expo(-(?!linear-gradient|font)|$|/)|react-native-(background-fetch|bluetooth|maps)|@react-native-community/netinfo|@sentry/)',
  message: 'Only src/platform may use a device library.',
};
const banco = { regex: '^typeorm', message: 'Screens reach the database through application services.' };
const http = { regex: '^axios', message: 'Only src/app talks HTTP; use a client over ClienteApiZelto.' };
const telas = {
  regex: '^@/apresentacao/(?!paleta$)',
  message: 'Nothing below the screens may know them.',
};
const servicos = {
  regex: '^@/services/(?!reference/)',
  message: 'Records know other records, never services.',
};

module.exports = [
  ...expo,
  { ignores: ['dist/', 'android/', '.expo/', 'node_modules/', 'coverage/'] },
  {
    files: ['**/*.ts', '**/*.tsx'],
    rules: {
      'import/order': [
        'warn',
        {
          groups: [['builtin', 'external'], 'internal', 'parent', 'sibling', 'index'],
          pathGroups: [{ pattern: '@/**', group: 'internal' }],
          'newlines-between': 'always',
          alphabetize: { order: 'ignore' },
        },
      ],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-explicit-any': 'error',
    },
  },
  {
    files: ['src/**'],
    ignores: ['src/platform/**'],
    rules: { 'no-restricted-imports': proibir(dispositivo) },
  },
  {
    files: ['src/apresentacao/**'],
    ignores: ['**/*.test.*'],
    rules: { 'no-restricted-imports': proibir(dispositivo, banco, http) },
  },
  {
    files: ['src/services/**', 'src/map/**', 'src/printing/**'],
    rules: { 'no-restricted-imports': proibir(dispositivo, telas) },
  },
  {
    files: ['src/domain/**'],
    rules: { 'no-restricted-imports': proibir(dispositivo, http, telas, servicos) },
  },
  { files: ['src/platform/**'], rules: { 'no-restricted-imports': proibir(banco, http, telas, servicos) } },
];
