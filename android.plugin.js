const {
  withAndroidManifest,
  withAppBuildGradle,
  withDangerousMod,
  withProjectBuildGradle,
} = require('expo/config-plugins');
const { cpSync } = require('node:fs');
const { join } = require('node:path');

/** By itself the package takes the newest of a whole range. */
const TAREFA_EM_SEGUNDO_PLANO = '4.1.1';

/** The template signs releases with a key that everybody has: anybody could make an "update". */
const CHAVE_PUBLICA = /(\n {8}release \{[^}]*?signingConfig signingConfigs\.)debug/;

const CHAVE_PROPRIA = `
    signingConfigs {
        release {
            if (System.getenv('ZELTO_ASSINATURA')) {
                storeFile file(System.getenv('ZELTO_ASSINATURA'))
                storePassword System.getenv('ZELTO_ASSINATURA_SENHA')
                keyAlias System.getenv('ZELTO_ASSINATURA_NOME')
                keyPassword System.getenv('ZELTO_ASSINATURA_SENHA')
            }
        }
    }`;

const SEM_CHAVE = `
if (!System.getenv('ZELTO_ASSINATURA')) {
    tasks.matching { it.name == 'preReleaseBuild' }.configureEach {
        doFirst { throw new GradleException('A release build needs its signing key: set ZELTO_ASSINATURA.') }
    }
}
`;

function assinar(gradle) {
  if (!CHAVE_PUBLICA.test(gradle)) throw new Error('The release build is no longer signed where it was.');
  return gradle.replace(CHAVE_PUBLICA, '$1release').replace(/\nandroid \{/, `$&${CHAVE_PROPRIA}`) + SEM_CHAVE;
}

/** What the generated Android project doesn't offer as a setting. */
module.exports = config => {
  config = withAppBuildGradle(config, projeto => {
    projeto.modResults.contents = assinar(projeto.modResults.contents);
    return projeto;
  });
  config = withProjectBuildGradle(config, projeto => {
    projeto.modResults.contents += `\next.backgroundFetchVersion = '${TAREFA_EM_SEGUNDO_PLANO}'\n`;
    return projeto;
  });
  // The pictures for the device's own map, which takes them by their address.
  config = withDangerousMod(config, [
    'android',
    projeto => {
      const { projectRoot, platformProjectRoot } = projeto.modRequest;
      const imagens = join(projectRoot, 'src/componentes/imagens/mapa');
      cpSync(imagens, join(platformProjectRoot, 'app/src/main/assets/mapa'), { recursive: true });
      return projeto;
    },
  ]);
  return withAndroidManifest(config, projeto => {
    // Android 10 lets nobody write into the shared folders otherwise.
    projeto.modResults.manifest.application[0].$['android:requestLegacyExternalStorage'] = 'true';
    return projeto;
  });
};
