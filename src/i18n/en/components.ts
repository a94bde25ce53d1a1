export const components = {
  paymentMethodCard: {
    title: 'Payment method',
    noPaymentMethod: 'Add payment method',
    prepaid: 'Prepaid',
    recharge: 'Recharge',
  },
  paymentButton: {
    noCardCharge: 'Pay ticket',
    card: 'Pay ticket',
    slow: 'This is taking longer than usual. Give us a moment…',
    offline: "You're offline",
  },
  parkingRow: {
    location: 'At {{distance}}',
    intermittence: 'Intermittent service',
    offline: 'Offline',
    ghost: 'Not available in Zuvel',
  },
  discountRow: {
    COUPON: 'Apply coupon',
    VALIDATION: 'Apply discount',
    legendIva: '*Prices shown include VAT.',
    legend: '*Non-cumulative promotions.',
    applied: 'Applied',
  },
  discounts: { COUPON: 'Coupon', VALIDATION: 'Discount' },
};
