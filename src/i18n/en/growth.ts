export const growth = {
  survey: {
    ask: 'How did you hear about Zuvel?',
    response: {
      SOCIAL: 'Social networks',
      ADVERTISING: 'Advertising at the mall',
      FRIENDS: 'Friends / Referrals',
      OTHER: 'Other',
    },
    btn: { skip: 'Skip', send: 'Send' },
    placeholderOther: 'How did you hear about us?',
    error: 'Something went wrong when sending your reply, please try again.',
    success: 'Sent! Thank you for helping us to improve.',
  },
  freePrepaid: {
    title: 'You now have ${{amount}} in your account',
    legend: 'Use it for your next parking payment',
    button: 'Thanks!',
  },
};
