/** Phones carry the fonts in the app itself: app.json names them. */
export const serveFonts = () => {};
