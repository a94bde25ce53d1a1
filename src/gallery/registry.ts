/** Phones have no sandbox around them. */
export const galleryScreens = {};
