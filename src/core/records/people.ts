import { App } from '../airline/app';
import { anyText, type Shape } from '../shapes';

/** A word as the forms offer it: some backends write the same word in capitals. */
const asOffered =
  (choices: () => readonly { value: string }[]): Shape<string> =>
  (received) => {
    const said = anyText(received);
    const choice = choices().find(({ value }) => value.toLowerCase() === said?.trim().toLowerCase());
    return choice?.value ?? said;
  };

export const title = asOffered(() => [...App.titles, ...App.childTitles]);
export const gender = asOffered(() => App.genders);
