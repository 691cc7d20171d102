/*
 * Checks where hyphens go in Korean numbers, both for a given text and while the user edits one.
 */
import { withHyphens, withHyphensAsTyped } from './phoneNumberHyphens';

// Three middle digits are tried before four, so the grouping shifts at the eleventh digit of an
// 010 number. Twelve digits fit no format and stay unchanged.
test.each([
  ['010', '010'],
  ['0101', '010-1'],
  ['0101234', '010-123-4'],
  ['0101234567', '010-123-4567'],
  ['01012345678', '010-1234-5678'],
  ['010123456789', '010123456789'],
  ['021', '02-1'],
  ['021234567', '02-123-4567'],
  ['0212345678', '02-1234-5678'],
  ['101234567', '10-123-4567'],
  ['15881234', '1588-1234'],
  ['18001234', '1800-1234'],
  ['02123a', '02123a'],
])('%s is formatted as %s', (digits, text) => {
  expect(withHyphens(digits)).toBe(text);
});

test.each([
  ['a digit added at the end', '010-123-4567', '010-123-45678', '010-1234-5678'],
  ['a digit removed at the end', '010-1', '010-', '010'],
  ['a whole number replaced', '010-9999-8888', '01012345678', '010-1234-5678'],
  ['a digit inserted', '010-123-4567', '010-1233-4567', '010-1233-4567'],
  ['a digit removed', '010-1234-5678', '010-1234-568', '010-1234-568'],
  ['a hyphen removed', '010-1234-5678', '0101234-5678', '0101234-5678'],
])('%s moves hyphens only where the cursor is at the end', (_, before, typed, shown) => {
  // The edit is recognised by comparing both texts; no cursor position is passed.
  expect(withHyphensAsTyped(before, typed)).toBe(shown);
});
