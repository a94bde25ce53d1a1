import { type SameMembers } from '../catalogues';
import { type navigation as es } from '../es/navigation';

export const navigation = {
  user: {
    tabs: {
      movility: { tabTitle: 'My car' },
      payments: { tabTitle: 'Wallet' },
      account: { tabTitle: 'Account' },
      support: { tabTitle: 'Support' },
      pase: { tabTitle: 'PASE' },
    },
  },
} satisfies SameMembers<typeof es>;
