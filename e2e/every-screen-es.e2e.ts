import { everyScreenFits } from './everyScreen';

everyScreenFits('es-MX');
