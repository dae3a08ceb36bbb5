const {
  AndroidConfig,
  withAndroidManifest,
  withAppBuildGradle,
  withDangerousMod,
  withMainApplication,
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

const CLASSES = [
  'android.os.Handler',
  'android.os.Looper',
  'android.os.Process',
  'androidx.appcompat.app.AppCompatDelegate',
  'com.facebook.react.modules.network.OkHttpClientProvider',
  'java.util.concurrent.TimeUnit',
  'okhttp3.Protocol',
];

/** What the app does as its process starts, each behind the line that has to come first. */
const AO_INICIAR = {
  // On a phone with a light theme the system's bar would be white below the dark app. And React Native's own client
  // waits for ever for an address that leads nowhere, goes on using an HTTP/2 connection that has died, and keeps every
  // reply in its cache folder.
  'super.onCreate()': `
    AppCompatDelegate.setDefaultNightMode(AppCompatDelegate.MODE_NIGHT_YES)
    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder()
        .connectTimeout(5, TimeUnit.SECONDS)
        .protocols(listOf(Protocol.HTTP_1_1))
        .build()
    }`,
  // An uncaught error takes React Native down, and would leave an empty screen. Where an update is to blame, the version
  // before it has 10 seconds to take its place.
  'ApplicationLifecycleDispatcher.onApplicationCreate(this)': `
    reactHost.addBeforeDestroyListener {
      Handler(Looper.getMainLooper()).postDelayed({
        if (reactHost.currentReactContext == null) Process.killProcess(Process.myPid())
      }, 10_000)
    }`,
};

function iniciar(kotlin) {
  const comClasses = AndroidConfig.CodeMod.addImports(kotlin, CLASSES, false);
  return Object.entries(AO_INICIAR).reduce((codigo, [linha, novas]) => {
    if (!codigo.includes(linha)) throw new Error(`The app no longer starts with "${linha}".`);
    return codigo.replace(linha, `$&${novas}`);
  }, comClasses);
}

/** When one of these changes, Android would make the screens anew, and the crew lose its place. */
const MUDANCAS =
  'density|fontScale|layoutDirection|locale|navigation|touchscreen|colorMode|fontWeightAdjustment|grammaticalGender';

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
  config = withMainApplication(config, projeto => {
    projeto.modResults.contents = iniciar(projeto.modResults.contents);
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
    AndroidConfig.Manifest.getMainActivityOrThrow(projeto.modResults).$['android:configChanges'] +=
      `|${MUDANCAS}`;
    return projeto;
  });
};
