const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

config.resolver.assetExts.push('wasm');

// The database in the browser needs shared memory, which browsers give only to isolated pages.
config.server.enhanceMiddleware = proximo => (pedido, resposta, seguir) => {
  resposta.setHeader('Cross-Origin-Embedder-Policy', 'credentialless');
  resposta.setHeader('Cross-Origin-Opener-Policy', 'same-origin');
  return proximo(pedido, resposta, seguir);
};

// Entity names reach messages and queries: the release build must not shorten them.
config.transformer.minifierConfig = {
  ...config.transformer.minifierConfig,
  keep_classnames: true,
  keep_fnames: true,
  mangle: { ...config.transformer.minifierConfig?.mangle, keep_classnames: true, keep_fnames: true },
};

module.exports = config;
