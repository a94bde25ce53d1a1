import { everySheetFits } from './everySheet';

everySheetFits('es-MX');
