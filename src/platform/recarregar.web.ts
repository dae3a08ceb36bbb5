/** Another tab may have been closed meanwhile. */
export const recarregar = () => location.reload();
