import { apagar } from '@/platform/arquivos';
import { resgatarFotos } from '@/platform/fotos';

import { provisorios } from './arquivos';
import { unico } from './unico';

/**
 * What is left of an app that was ended: photos go into the album, parts of files are deleted. Only the start looks for
 * them. Screens that are made anew later may find a photo or a download that is still under way.
 */
export const recolherRestos = unico(() =>
  Promise.all([...Object.values(provisorios).map(caminho => apagar(caminho)), resgatarFotos()]),
);
