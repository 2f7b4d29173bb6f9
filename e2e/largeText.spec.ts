/*
 * Doubles the size of the letters while everything else keeps its measures, then walks from home
 * to the payment and looks for elements that their text has outgrown. `enlargeText` has to come
 * before home opens, because it changes how the page takes in its styles from the first rule on.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './helpers/app';
import { PassengerStep } from './helpers/passengerStep';
import { PaymentStep } from './helpers/paymentStep';

/** Enlarges the text alone, as some browsers do: each size that the app gives its letters counts double. */
const enlargeText = (page: Page) =>
  page.addInitScript(() => {
    // Turns “font-size:16px” into “font-size:32px”. Sizes in other units, or with a space after
    // the colon, stay as they are.
    const enlarge = (css: string) =>
      css.replace(/(font-size|line-height):(\d+(?:\.\d+)?)px/g, (_, name, size) => `${name}:${2 * size}px`);
    const { insertRule } = CSSStyleSheet.prototype;
    // A plain function, because `this` has to be the style sheet that the rule goes into.
    CSSStyleSheet.prototype.insertRule = function (rule, index) {
      return insertRule.call(this, enlarge(rule), index);
    };
    const inline = Object.getOwnPropertyDescriptor(CSSStyleDeclaration.prototype, 'cssText');
    // Styles written on an element itself don't pass through `insertRule`. The spread keeps the
    // getter, so reading still works.
    Object.defineProperty(CSSStyleDeclaration.prototype, 'cssText', {
      ...inline,
      set(css: string) {
        inline?.set?.call(this, enlarge(css));
      },
    });
  });

/** Finds titles and buttons that are lower than their text, which so lies over what stands beside it. */
const tooLow = (page: Page): Promise<string[]> =>
  page.locator('[role=banner], [role=button], [role=tab], [role=dialog]').evaluateAll((elements) =>
    elements
      .filter((element) => !element.closest('[inert]') && element.checkVisibility())
      .filter(({ scrollHeight, clientHeight }) => scrollHeight > clientHeight + 1)
      .map(({ textContent, clientHeight }) => `${textContent} needs more than ${clientHeight}`),
  );

test('who reads everything in letters twice as large finds titles and buttons that grow with them', async ({
  app,
  page,
}) => {
  await enlargeText(page);
  const people = new PassengerStep(app, page);
  await app.openHome();
  expect(await tooLow(page)).toEqual([]);
  await people.reach([]);
  expect(await tooLow(page)).toEqual([]);
  await people.enterAdult(1, 'Lan');
  const [label, value] = await Promise.all(
    [page.getByText('First name', { exact: true }), people.textField('First name', 1)].map((text) =>
      text.boundingBox(),
    ),
  );
  // The label may reach at most 8 px into the box of the field: one that ends at 140 needs a field
  // that starts at 132 or lower.
  expect((label?.y ?? 0) + (label?.height ?? 0)).toBeLessThanOrEqual((value?.y ?? 0) + 8);
  await app.goOnTo('Make your journey yours');
  await new PaymentStep(app, page).open();
  expect(await tooLow(page)).toEqual([]);
});
