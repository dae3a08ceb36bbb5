import { hideAsync } from 'expo-splash-screen';

/** Takes the platform's splash screen away. */
export const esconderAbertura = (): void => {
  void hideAsync();
};
