/*
 * Builds the Android installer from a clean native project. It checks the signing key, Java and
 * the Android SDK first, then generates the project, runs Gradle and copies the package to dist.
 * Each step runs at the top level and ends the process with code 1 if it fails, so later steps can
 * rely on the earlier ones.
 */
import { spawnSync } from 'node:child_process';
import { copyFileSync, existsSync, mkdirSync } from 'node:fs';

const INSTALADOR = 'dist/zelto.apk';
/** Those of phones and tablets. Emulators' would double the size of the installer. */
const PROCESSADORES = 'armeabi-v7a,arm64-v8a';
const { env, execPath, platform } = process;
const GRADLE = platform === 'win32' ? ['cmd', '/c', 'gradlew.bat'] : ['./gradlew'];

function exigir(pronto: boolean, falta: string): void {
  if (pronto) return;
  console.error(`No release: ${falta}`);
  process.exit(1);
}

/**
 * A command that can't be started has a null status, so it counts as failed just like one with a
 * non-zero exit code.
 */
const rodar = ([comando, ...argumentos]: string[], cwd = '.') =>
  spawnSync(comando, argumentos, { cwd, stdio: 'inherit', env: { ...env, EXPO_NO_GIT_STATUS: '1' } })
    .status === 0;

exigir(
  existsSync(env.ZELTO_ASSINATURA ?? ''),
  'the signing key is missing. Set ZELTO_ASSINATURA to its key store.',
);
exigir(
  rodar([env.JAVA_HOME ? `${env.JAVA_HOME}/bin/javac` : 'javac', '-version']),
  'Java is missing. Install a JDK, and set JAVA_HOME to its folder.',
);
exigir(
  existsSync(env.ANDROID_HOME ?? ''),
  'the Android SDK is missing. Install it, and set ANDROID_HOME to its folder.',
);

// A native project that stands keeps the settings of the day on which it was made.
exigir(
  rodar([execPath, require.resolve('expo/bin/cli'), 'prebuild', '-p', 'android', '--clean', '--no-install']),
  'the native project could not be made.',
);
exigir(
  rodar([...GRADLE, '--version'], 'android'),
  "Gradle can't be had. The first build on a machine fetches it, and needs a connection.",
);
exigir(
  rodar([...GRADLE, 'assembleRelease', `-PreactNativeArchitectures=${PROCESSADORES}`], 'android'),
  'the build failed.',
);

mkdirSync('dist', { recursive: true });
// Reached after a successful build, so a failed one leaves an earlier installer in place.
copyFileSync('android/app/build/outputs/apk/release/app-release.apk', INSTALADOR);
console.log(`The installer is ready: ${INSTALADOR}`);
