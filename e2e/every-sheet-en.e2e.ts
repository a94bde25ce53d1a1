import { everySheetFits } from './everySheet';

everySheetFits('en-US');
