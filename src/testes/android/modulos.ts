/* What an Android phone has built in and Node lacks. */
jest.mock('react-native-worklets', () => jest.requireActual('react-native-worklets/lib/module/mock'));
jest.mock('react-native-reanimated', () => jest.requireActual('react-native-reanimated/mock'));
jest.mock('@react-native-community/datetimepicker', () => ({ DateTimePickerAndroid: { open: jest.fn() } }));
jest.mock('react-native-maps', () => {
  const { createElement, useImperativeHandle, useState } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  /** Until it is ready it drops every move. */
  const MapView = ({ ref, onMapReady, ...props }: { ref: object; onMapReady?: () => void }) => {
    const [pronto, setPronto] = useState(false);
    const [lugar, setLugar] = useState();
    const mover = (novo: object) => pronto && setLugar(novo);
    useImperativeHandle(ref, () => ({ animateCamera: mover, animateToRegion: mover }));
    const ficarPronto = () => {
      setPronto(true);
      onMapReady?.();
    };
    return createElement(View, { ...props, lugar, onMapReady: ficarPronto });
  };
  return { __esModule: true, default: MapView, Marker: View, Polyline: View, PROVIDER_GOOGLE: 'google' };
});
jest.mock('expo-intent-launcher', () => ({ ActivityAction: {}, startActivityAsync: jest.fn() }));
jest.mock('react-native-background-fetch', () => ({
  __esModule: true,
  default: {
    NETWORK_TYPE_ANY: 1,
    configure: jest.fn(async () => 2),
    scheduleTask: jest.fn(async () => true),
    stop: jest.fn(async () => true),
    finish: jest.fn(),
    registerHeadlessTask: jest.fn(),
  },
}));
jest.mock('react-native/Libraries/Components/ToastAndroid/ToastAndroid', () => ({
  __esModule: true,
  default: { SHORT: 0, LONG: 1, show: jest.fn() },
}));

/* The bars of the system lie over the page, as on every phone since Android 15. */
jest.mock('react-native-safe-area-context/lib/commonjs/specs/NativeSafeAreaContext', () => ({
  __esModule: true,
  default: {
    getConstants: () => ({
      initialWindowMetrics: {
        frame: { x: 0, y: 0, width: 412, height: 915 },
        insets: { top: 24, left: 0, right: 0, bottom: 48 },
      },
    }),
  },
}));
const janela = { width: 412, height: 915, scale: 2.625, fontScale: 1 };
jest
  .requireActual('react-native/Libraries/Utilities/Dimensions')
  .default.set({ window: janela, screen: janela });

/* The toolkit warns once when a package of ours first asks for this. */
const { warn } = console;
console.warn = () => undefined;
void jest.requireActual('react-native').InteractionManager;
console.warn = warn;

/* The clocks of the app never stop: they must not hold up the end of the tests. */
const criarRelogio = globalThis.setInterval;
Object.assign(globalThis, {
  setInterval: (...args: Parameters<typeof setInterval>) => criarRelogio(...args).unref(),
});
