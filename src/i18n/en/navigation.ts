export const navigation = {
  user: {
    tabs: {
      payments: { tabTitle: 'Wallet' },
      account: { tabTitle: 'Account' },
      support: { tabTitle: 'Support' },
      pase: { tabTitle: 'PASE' },
      scanner: { tabTitle: 'Scan ticket' },
    },
  },
};
