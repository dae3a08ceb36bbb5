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

/** @type {import('jest').Config} */
module.exports = {
  testTimeout: 30_000,
  projects: [
    { ...comum, displayName: 'logic', preset: 'jest-expo/node', testMatch: ['**/*.test.ts'] },
    {
      ...comum,
      displayName: 'screens',
      preset: 'jest-expo/web',
      testMatch: ['**/*.test.tsx'],
      setupFiles: [...comum.setupFiles, '<rootDir>/src/testes/fontes.ts'],
      // Screens are drawn as in a browser, over the facilities that the other tests use.
      haste: { defaultPlatform: 'node', platforms: ['node', 'web'] },
      moduleFileExtensions: ['web.ts', 'web.tsx', 'web.js', 'ts', 'tsx', 'js', 'mjs', 'json'],
    },
  ],
};
