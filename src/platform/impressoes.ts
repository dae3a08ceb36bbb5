/** On the phone receipts come on paper. */
export const mostrarImpressoes = (): boolean => false;
