import { type Frame, type Page } from 'playwright-core';

/** Runs in the page. What is marked here is looked for again once the keyboard is up. */
function markForm() {
  const isSeen = (element: Element) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    const above = document.elementFromPoint(left + width / 2, top + height / 2);
    return element.contains(above);
  };
  const isListed = (element: Element): boolean =>
    !!element.parentElement &&
    ((element.scrollHeight > element.clientHeight + 1 &&
      /auto|scroll/.test(getComputedStyle(element).overflowY)) ||
      isListed(element.parentElement));
  const hasGround = (element: Element) => {
    const [, , , alpha = '1'] = getComputedStyle(element).backgroundColor.match(/[\d.]+/g) ?? [];
    return Number(alpha) > 0.5;
  };
  const fields = [...document.querySelectorAll('input:enabled:read-write, textarea:enabled')].filter(
    (field) => !field.closest('[inert]') && isSeen(field),
  );
  const buttons = [...document.querySelectorAll('button')].filter(
    (button) =>
      button.getBoundingClientRect().width > innerWidth * 0.38 &&
      hasGround(button) &&
      !button.closest('[inert]') &&
      !isListed(button) &&
      isSeen(button),
  );
  Object.assign(window, { form: { fields, buttons } });
  return fields.length;
}

/** Runs in the page: what somebody who types into a field can't see of it, of its error, of the buttons that go on. */
function findHidden(index: number) {
  const { fields, buttons } = (window as unknown as { form: { fields: Element[]; buttons: Element[] } }).form;
  const lowest = Math.min(innerHeight, visualViewport!.height);
  const field = fields[index]!;
  const nameOf = (element: Element) =>
    element.getAttribute('aria-label') ?? (element.textContent || element.getAttribute('placeholder'));
  const isSeen = (element: Element) => {
    const { left, top, bottom, width } = element.getBoundingClientRect();
    return [top + 4, bottom - 4].every((y) => {
      const above = y < lowest && document.elementFromPoint(left + width / 2, y);
      return above && element.contains(above);
    });
  };
  const faults = [];
  if (!isSeen(field)) faults.push(`"${nameOf(field)}" can't be seen`);
  // One line below the field's frame. A sheet grows by an error that it doesn't have yet.
  const { left, bottom } = field.parentElement!.getBoundingClientRect();
  const below = document.elementFromPoint(left + 24, bottom + 16);
  const isWrong = field.getAttribute('aria-invalid') === 'true';
  if (bottom + 20 > lowest || (isWrong && buttons.some((button) => button.contains(below))))
    faults.push(`"${nameOf(field)}" has no room for its error`);
  // The scanner's sheet has ways of its own, below the code that is typed over the camera.
  const sheet = document.querySelector('[data-testid=sheet]:not([inert] *)')?.parentElement;
  if (!sheet || sheet.contains(field))
    for (const button of buttons) if (!isSeen(button)) faults.push(`"${nameOf(button)}" can't be seen`);
  return faults.map((fault) => `while typing, ${fault}`);
}

/** What a keyboard takes of a phone's height. */
const KEYBOARD = 0.4;

/** Plays the keyboard: Android takes its room from the app, an iPhone lays it over the app. */
async function raiseKeyboard(page: Page, app: Frame, isIPhone: boolean) {
  const whole = page.viewportSize()!;
  const height = Math.round(whole.height * (1 - KEYBOARD));
  if (!isIPhone) {
    await page.setViewportSize({ ...whole, height });
    return () => page.setViewportSize(whole);
  }
  const leave = (left: number) =>
    app.evaluate((visible) => {
      Object.defineProperty(visualViewport, 'height', { configurable: true, value: visible });
      visualViewport!.dispatchEvent(new Event('resize'));
    }, left);
  await leave(height);
  return () => leave(whole.height);
}

interface Typing {
  page: Page;
  app: Frame;
  isIPhone?: boolean;
  comesToRest(): Promise<unknown>;
  /** Called with the keyboard up, for a picture. */
  onTyping?(index: number): unknown;
}

/** Types into each field that is in view, and tells what of the form goes out of sight meanwhile. */
export async function typingFaults({ page, app, isIPhone = false, comesToRest, onTyping }: Typing) {
  const faults: string[] = [];
  // A button that waits for its field lets touches through, but is seen all the same.
  const touchable = await app.addStyleTag({
    content: 'button:not(#any), button:not(#any) * { pointer-events: auto !important }',
  });
  const count = await app.evaluate(markForm);
  for (let index = 0; index < count; index++) {
    await app.evaluate(
      (at) => (window as unknown as { form: { fields: HTMLElement[] } }).form.fields[at]!.focus(),
      index,
    );
    const lower = await raiseKeyboard(page, app, isIPhone);
    await comesToRest();
    faults.push(...(await app.evaluate(findHidden, index)));
    await onTyping?.(index);
    await lower();
    await comesToRest();
  }
  await touchable.evaluate((style) => (style as Element).remove());
  return faults;
}
