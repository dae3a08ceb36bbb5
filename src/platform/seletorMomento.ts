import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';

/** The device's own picker of a day or a time. Answers nothing when the user gives up. */
export function escolherMomento(tipo: 'date' | 'time', inicial: Date): Promise<Date | undefined> {
  return new Promise((responder, falhar) => {
    DateTimePickerAndroid.open({
      mode: tipo,
      value: inicial,
      is24Hour: true,
      positiveButton: { label: 'Confirmar' },
      negativeButton: { label: 'Cancelar' },
      onValueChange: (_evento, escolhido) => responder(escolhido),
      onDismiss: () => responder(undefined),
      onError: falhar,
    });
  });
}
