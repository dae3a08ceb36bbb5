const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A module of the browser's bundle holds the app's settings: other settings need another one.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp);

config.resolver.assetExts.push('wasm', 'woff2');

// Records name each other in their relations, which nothing reads while the files load.
config.resolver.requireCycleIgnorePatterns = [/node_modules/, /src\/(domain|listas)\//];

// Entity names reach messages and queries: the release build must not shorten them.
config.transformer.minifierConfig = {
  ...config.transformer.minifierConfig,
  keep_classnames: true,
  keep_fnames: true,
  mangle: { ...config.transformer.minifierConfig?.mangle, keep_classnames: true, keep_fnames: true },
};

module.exports = config;
