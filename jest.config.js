process.env.TZ = 'America/Sao_Paulo';
// A failing screen test shows its message and line, not the whole page.
process.env.DEBUG_PRINT_LIMIT = '0';

const android = require('jest-expo/android/jest-preset');

const NO_ANDROID = '<rootDir>/src/testes/android/';

const comum = {
  roots: ['<rootDir>/src'],
  testRunner: '<rootDir>/src/testes/executor.js',
  setupFiles: ['reflect-metadata'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@dev/(.*)$': '<rootDir>/dev-server/$1',
  },
  transformIgnorePatterns: [
    'node_modules/(?!((jest-)?react-native|@react-native|expo|@expo|@react-navigation|react-navigation|@sentry/react-native|date-fns|redux-persist|@reduxjs|immer|react-redux|@noble|yoga-layout))',
  ],
};
const noNavegador = {
  ...comum,
  moduleNameMapper: { '^react-native$': 'react-native-web', ...comum.moduleNameMapper },
};

/** @type {import('jest').Config} */
module.exports = {
  // Far more than any test takes on a machine that has nothing else to do.
  testTimeout: 120_000,
  projects: [
    { ...noNavegador, displayName: 'logic', preset: 'jest-expo/node', testMatch: ['**/*.test.ts'] },
    {
      ...noNavegador,
      displayName: 'screens',
      preset: 'jest-expo/web',
      testMatch: ['**/*.test.tsx'],
      testPathIgnorePatterns: ['/node_modules/', NO_ANDROID],
      setupFiles: [...comum.setupFiles, '<rootDir>/src/testes/fontes.ts'],
      // Screens are drawn as in a browser, over the facilities that the other tests use.
      haste: { defaultPlatform: 'node', platforms: ['node', 'web'] },
      moduleFileExtensions: ['web.ts', 'web.tsx', 'web.js', 'ts', 'tsx', 'js', 'mjs', 'json'],
    },
    {
      ...comum,
      displayName: 'android',
      moduleNameMapper: {
        ...comum.moduleNameMapper,
        '^@testing-library/react$': '@testing-library/react-native',
      },
      preset: 'jest-expo/android',
      testMatch: [`${NO_ANDROID}**/*.test.tsx`],
      setupFiles: [
        ...comum.setupFiles,
        'react-native-gesture-handler/jestSetup.js',
        '<rootDir>/src/testes/fontes.ts',
        `${NO_ANDROID}rede.ts`,
        `${NO_ANDROID}modulos.ts`,
      ],
      // The phone's own components, over the facilities that the other tests use.
      moduleFileExtensions: ['node.ts', ...android.moduleFileExtensions],
    },
  ],
};
