export const navigation = {
  user: {
    tabs: {
      payments: { tabTitle: 'Billetera' },
      account: { tabTitle: 'Cuenta' },
      support: { tabTitle: 'Ayuda' },
      pase: { tabTitle: 'PASE' },
      // Drawn without words; screen readers say this.
      scanner: { tabTitle: 'Escanear boleto' },
    },
  },
} as const;
