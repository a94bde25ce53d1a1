export const growth = {
  survey: {
    ask: '¿Cómo te enteraste de Zuvel?',
    response: {
      SOCIAL: 'Redes sociales',
      ADVERTISING: 'Publicidad en la plaza',
      FRIENDS: 'Amigos / Referidos',
      OTHER: 'Otro',
    },
    btn: { skip: 'Omitir', send: 'Enviar' },
    placeholderOther: '¿Cómo nos conociste?',
    error: 'Algo salió mal al enviar tu respuesta, intenta de nuevo por favor.',
    success: '¡Enviado! Gracias por ayudarnos a mejorar.',
  },
  freePrepaid: {
    title: 'Ya tienes ${{amount}} en tu cuenta',
    legend: 'Úsalos para tu próximo pago de estacionamiento',
    button: '¡Gracias!',
  },
} as const;
