import { everyMemberFits } from './everyMember';

everyMemberFits('es-MX');
