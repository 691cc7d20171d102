import { readFileSync } from 'node:fs';
import { apiTypesFile, apiTypesText } from './apiTypes';

test('`npm run api-types` has been run since the server or a field set changed', () => {
  expect(readFileSync(apiTypesFile, 'utf8')).toBe(apiTypesText());
});
