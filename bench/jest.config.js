/**
 * Runs the benchmarks with the first Jest project's settings and longer timeouts.
 */
const { projects } = require('../jest.config');

/** @type {import('jest').Config} */
module.exports = {
  ...projects[0],
  rootDir: '..',
  roots: ['<rootDir>/bench'],
  testMatch: ['**/*.bench.ts'],
  testTimeout: 600_000,
};
