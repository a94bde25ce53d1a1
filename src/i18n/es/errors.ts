export const errors = {
  UNKOWN: { message: 'Estamos teniendo dificultades técnicas. Lamentamos las molestias.' },
  slowNetwork: { title: 'Baja conexión a internet', message: 'Accede a una red más estable.' },
  unsaved: {
    title: 'No podemos guardar tu sesión',
    legend: 'No hay espacio o permiso para guardar datos. La próxima vez tendrás que entrar de nuevo.',
  },
  noNetwork: 'No cuentas con conexión a internet.',
  cardGone: {
    title: 'Esta tarjeta ya no está en tu cuenta',
    account: 'Esta cuenta ya no está vinculada',
    message: 'No se cobró nada. Revisa con qué pagas e inténtalo de nuevo.',
    check: 'Revisa con qué pagas.',
  },
  cardBlocked: 'Tarjeta bloqueada, intenta con otro método de pago.',
  generic: {
    title: '¡Ups! Algo salió mal',
    message: 'Error desconocido',
    notsupported: 'No soportado',
    unknown: 'No pudimos abrir el enlace',
    unsafeLink: 'Por tu seguridad, aquí solo abrimos páginas protegidas.',
    tryAgain: 'Inténtalo de nuevo.',
    subtitle: 'Reinicia tu app e inténtalo de nuevo.',
  },
  nowhatsapp: 'No cuentas con WhatsApp instalado en tu dispositivo.',
  '401': { title: 'La sesión ha expirado', content: 'Vuelve a iniciar sesión.', button: 'Entendido' },
  '408': {
    message:
      'Tu conexión está tardando más de lo normal, verifica que estás en un lugar con conexión a internet.',
  },
  '404': { message: 'Recurso no encontrado' },
  userArchived: {
    title: 'Cuenta suspendida⛔',
    legend: 'Tu cuenta ha sido suspendida por actividades sospechosas.\n\n¿Necesitas ayuda? Contáctanos.',
    button: 'Ir a Ayuda',
  },
} as const;
