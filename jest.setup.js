// jsdom has no matchMedia, which the animation library asks for when it is imported.
globalThis.matchMedia ??= (media) => ({
  matches: false,
  media,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
});
// Nor can it draw, and the player of vector animations tries to when it is imported.
if (globalThis.HTMLCanvasElement) HTMLCanvasElement.prototype.getContext = () => ({ fillRect() {} });
