import type { PageHooks } from '../../core/definePage';
import { showAlert } from '../../platform/alert';
import { startStacks } from './testStacks';

type Stacks = Awaited<ReturnType<typeof startStacks>>;

/** For tests: lays the page above all others, as a push does. */
export function open<Page extends PageHooks>({ root }: Stacks, page: Page): Page {
  root.page = page;
  page.componentDidMount?.();
  return page;
}

/** Another page comes to lie over it. */
export function cover({ root }: Stacks): void {
  root.page = {};
}

/** What the last alert says; undefined when there was none. */
export function alertTexts(): string | undefined {
  const [title, message = ''] = jest.mocked(showAlert).mock.lastCall ?? [];
  return title === undefined ? undefined : `${title} / ${message}`;
}

/** Presses this button of the last alert. */
export const pressInAlert = (label: string) =>
  jest.mocked(showAlert).mock.lastCall![2]!.find(({ text }) => text === label)!.onPress!();
