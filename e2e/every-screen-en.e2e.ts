import { everyScreenFits } from './everyScreen';

everyScreenFits('en-US');
