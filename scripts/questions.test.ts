/*
 * Compares the saved questions file with the text that questionsText builds now.
 */
import { readFileSync } from 'node:fs';
import { questionsFile, questionsText } from './questions';

test('`npm run questions` has been run since the server or a field set changed', () => {
  expect(readFileSync(questionsFile, 'utf8')).toBe(questionsText());
});
