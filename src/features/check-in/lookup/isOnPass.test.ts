import { expect, test } from 'vitest';
import { isOnPass } from './isOnPass';

test.each([
  ['TRAN', 'LANMS TRAN', true],
  ['MÜLLER', 'ANNA MUELLER', true],
  ['MÜLLER', 'ANNA MULLER', true],
  ['MUELLER', 'Anna Müller', true],
  ['ØSTERGÅRD', 'LI OESTERGAARD', true],
  ["D'ARCY", 'DARCYMR JEAN PIERRE', true],
  ['GROẞ', 'IDA GROSS', true],
  ['ERIKSSON', 'EVA ERIKSSON', true],
  ['ELSÄSSER', 'EVA ELSAESSER', true],
  ['MILLER', 'ANNA MUELLER', false],
])('the surname %s is found on the pass of %s: %s', (surname, name, isFound) =>
  expect(isOnPass(surname, name)).toBe(isFound),
);
