import { type SameMembers } from '../catalogues';
import { type navigation as es } from '../es/navigation';

export const navigation = {
  user: {
    tabs: {
      payments: { tabTitle: 'Wallet' },
      account: { tabTitle: 'Account' },
      support: { tabTitle: 'Help' },
      pase: { tabTitle: 'PASE' },
      scanner: { tabTitle: 'Scan ticket' },
    },
  },
} satisfies SameMembers<typeof es>;
