process.env.TZ = 'America/Sao_Paulo';

const comum = {
  roots: ['<rootDir>/src'],
  setupFiles: ['reflect-metadata'],
  moduleNameMapper: {
    '^react-native$': 'react-native-web',
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@dev/(.*)$': '<rootDir>/dev-server/$1',
  },
  transformIgnorePatterns: [
    'node_modules/(?!((jest-)?react-native|@react-native|expo|@expo|@react-navigation|react-navigation|@sentry/react-native|date-fns|redux-persist|@reduxjs|immer|react-redux|@noble))',
  ],
};

const TELAS = 'src/apresentacao/';

/** @type {import('jest').Config} */
module.exports = {
  testTimeout: 30_000,
  projects: [
    { ...comum, preset: 'jest-expo/node', testPathIgnorePatterns: ['/node_modules/', TELAS] },
    {
      ...comum,
      preset: 'jest-expo/web',
      testMatch: [`<rootDir>/${TELAS}**/*.test.ts?(x)`],
      setupFiles: [...comum.setupFiles, `<rootDir>/${TELAS}testes/fontes.ts`],
      // Screens are drawn as in a browser, over the facilities that the other tests use.
      haste: { defaultPlatform: 'node', platforms: ['node', 'web'] },
      moduleFileExtensions: ['web.ts', 'web.tsx', 'web.js', 'ts', 'tsx', 'js', 'mjs', 'json'],
    },
  ],
};
