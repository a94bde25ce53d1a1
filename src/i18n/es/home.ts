export const home = {
  brimla3000Picker: {
    tabs: { all: 'Todos', nearby: 'Cerca de mí', recent: 'Recientes' },
    genericError: {
      title: 'Algo salió mal',
      message: 'Inténtalo de nuevo o busca tu estacionamiento manualmente.',
    },
    errorZuvelZone: {
      titleNearby: 'Estás lejos de una Zona Zuvel',
      titleRecent: 'Aún no has visitado una zona Zuvel',
      legend: 'Explora estacionamientos afiliados en la sección Todos.',
      button: 'Ver más estacionamientos',
    },
    locationPermissionNotice: {
      title: '¡Ups! Necesitamos tu ubicación',
      legend: 'Actívala o selecciona manualmente tu estacionamiento.',
      button: 'Permitir ubicación',
    },
    noSearchParkings: {
      title: 'No hay resultados para tu búsqueda',
      legend: 'Revisa la ortografía o escribe tu estado para encontrar tu estacionamiento.',
    },
  },
  zuvel360: {
    nearParkings: {
      title: 'Estacionamientos en {{federalEntity}}',
      seeAll: 'Ver todos',
    },
  },
  actions: { title: 'Más opciones' },
  map: {
    title: 'Mapa de estacionamientos',
    btnSearchThisArea: 'Buscar en esta zona',
    loading: 'Cargando...',
    myLocation: 'Ir a mi ubicación',
    requestIssue: 'Error al cargar tu ubicación',
    genericIssue: {
      title: 'Algo salió mal al cargar el mapa',
      legend: 'Algo salió mal al cargar el mapa, presiona Reintentar.',
    },
    parkingDetail: { openMapApp: 'Abrir en {{name}}', notFound: 'No encontramos este estacionamiento.' },
  },
  services: {
    title: 'Servicios',
    unavailableLegend: 'No disponible de momento',
  },
  serviceDetail: { '404': 'No se ha encontrado el servicio que buscas.' },
  support: {
    whatsappMsg: 'Hola, necesito ayuda.\nApp: {{version}}\nSistema operativo: {{os}}\nTeléfono: {{phone}}',
    whatsAppSupportButton: 'Asistencia por WhatsApp',
    doubleCheck: {
      whatsappMsg:
        'Tengo un boleto de pago automático activo y el estacionamiento está sin conexión. Necesito ayuda. ID transacción: {{id}}',
      whatsAppSupportButton: 'Solicitar ayuda por WhatsApp',
    },
  },
} as const;
