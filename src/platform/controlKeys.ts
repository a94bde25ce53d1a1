/** Phones know by themselves what a keyboard's keys do to a control. */
export const listenToControlKeys = () => undefined;
