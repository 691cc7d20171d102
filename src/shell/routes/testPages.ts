import type { PageHooks } from '../../core/definePage';
import { showAlert } from '../../platform/alert';
import { startStacks } from './testStacks';

type Stacks = Awaited<ReturnType<typeof startStacks>>;

/** For tests: puts the page on top of all others, as a push does. */
export function open<Page extends PageHooks>({ root }: Stacks, page: Page): Page {
  root.page = page;
  page.componentDidMount?.();
  return page;
}

/** Covers it with another page. */
export function cover({ root }: Stacks): void {
  root.page = {};
}

/** The title and message of the last alert; undefined if there was none. */
export function alertTexts(): string | undefined {
  const [title, message = ''] = jest.mocked(showAlert).mock.lastCall ?? [];
  return title === undefined ? undefined : `${title} / ${message}`;
}

/** Presses this button of the last alert. */
export const pressInAlert = (label: string) =>
  jest.mocked(showAlert).mock.lastCall![2]!.find(({ text }) => text === label)!.onPress!();
