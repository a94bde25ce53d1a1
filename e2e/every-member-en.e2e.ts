import { everyMemberFits } from './everyMember';

everyMemberFits('en-US');
