import { App } from '../airline/app';
import { anyText, type Shape } from '../shapes';

/** Backends write them in capitals, too, where forms offer them in letters of their own. */
const asOffered =
  (choices: () => readonly { value: string }[]): Shape<string> =>
  (received) => {
    const said = anyText(received);
    const choice = choices().find(({ value }) => value.toLowerCase() === said?.trim().toLowerCase());
    return choice?.value ?? said;
  };

export const title = asOffered(() => [...App.titles, ...App.childTitles]);
export const gender = asOffered(() => App.genders);
