// jsdom has no matchMedia, which whatever moves asks for when it is imported. Can go once it has one.
globalThis.matchMedia ??= (media) => ({
  matches: false,
  media,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
});
// Nor can it draw, and the player of vector animations tries to when it is imported. Can go once that waits.
if (globalThis.HTMLCanvasElement) HTMLCanvasElement.prototype.getContext = () => ({ fillRect() {} });

// Under Jest the animation library hands these on to whatever it moves, elements of vector pictures too. Can go once it
// keeps them to itself.
const ownProps = /^(forwardedRef|jest(InlineStyle|AnimatedStyle|AnimatedProps))$/;
const tell = console.error;
console.error = (text, ...details) => ownProps.test(details[0]) || tell(text, ...details);
