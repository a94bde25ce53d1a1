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

// Under Jest the animation library hands these on to whatever it moves, elements of vector pictures too.
const ownProps = /^(forwardedRef|jest(InlineStyle|AnimatedStyle|AnimatedProps))$/;
const tell = console.error;
console.error = (text, ...details) => ownProps.test(details[0]) || tell(text, ...details);
