export { MapaDesenhado as Mapa } from './mapaDesenhado';
