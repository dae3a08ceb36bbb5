import type { Ref } from 'react';
import { FlatList, ScrollView, type FlatListProps, type ScrollViewProps } from 'react-native';

/** Everything that scrolls. Left alone, the toolkit spends the first tap on closing the keyboard. */
export const Rolavel = (props: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <ScrollView keyboardShouldPersistTaps="handled" {...props} />
);

/** The same for rows that are drawn as they come near. */
export const ListaRolavel = <T,>(props: FlatListProps<T> & { ref?: Ref<FlatList<T>> }) => (
  <FlatList keyboardShouldPersistTaps="handled" {...props} />
);
