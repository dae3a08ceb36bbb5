const { relative } = require('node:path');

/** Android puts no installer over one with a higher number. */
function numerar(versao) {
  if (!/^\d+(\.\d{1,3}){2}$/.test(versao)) throw new Error(`"${versao}" isn't a version such as 1.10.0.`);
  return versao.split('.').reduce((numero, parte) => numero * 1000 + Number(parte), 0);
}

/** What differs from one utility to the next comes from the environment of the build. */
module.exports = ({ config }) => {
  const apiKey = process.env.ZELTO_CHAVE_MAPAS;
  const url = process.env.ZELTO_ATUALIZACOES;
  const certificado = process.env.ZELTO_CERTIFICADO;
  const codeSigningMetadata = { keyid: 'main', alg: 'rsa-v1_5-sha256' };
  return {
    ...config,
    android: {
      ...config.android,
      versionCode: numerar(config.version),
      ...(apiKey ? { config: { googleMaps: { apiKey } } } : {}),
    },
    extra: {
      ...config.extra,
      relatorioErros: process.env.ZELTO_RELATORIO_ERROS ?? '',
      servicosMapas: process.env.ZELTO_SERVICOS_MAPAS ?? '',
      usoMapas: process.env.ZELTO_USO_MAPAS ?? '',
      descricao: process.env.ZELTO_DESCRICAO ?? '',
      dominio: process.env.ZELTO_DOMINIO ?? '',
      certificadoInstalador: process.env.ZELTO_CERTIFICADO_INSTALADOR ?? '',
      temMapas: Boolean(apiKey),
      timbre: {
        telefone: process.env.ZELTO_TIMBRE_TELEFONE,
        site: process.env.ZELTO_TIMBRE_SITE,
        endereco: process.env.ZELTO_TIMBRE_ENDERECO,
      },
    },
    // Without a certificate to check them against, no update is accepted.
    updates:
      url && certificado
        ? {
            url,
            // Only a path from here is understood.
            codeSigningCertificate: relative(__dirname, certificado),
            codeSigningMetadata,
            // The app looks for updates by itself, but one that crashes at its start doesn't get that far.
            checkAutomatically: 'ON_ERROR_RECOVERY',
          }
        : { enabled: false },
  };
};
