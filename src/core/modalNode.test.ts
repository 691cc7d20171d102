import type { FC } from 'react';
import { sessionRestored } from './appEvents';
import { modal } from './modalNode';

const First: FC<{ name: string }> = () => null;
const Second: FC<{ close: () => void }> = () => null;

beforeEach(() => {
  jest.useFakeTimers();
  modal.resetData();
});

test('a popup stays mounted until it has faded out, and closes only itself', () => {
  const close = modal.openModalWithComponent(First, { name: 'a' });
  expect(modal.state).toMatchObject({
    isOpen: true,
    component: First,
    props: { name: 'a', close },
  });
  close();
  expect(modal.state.isOpen).toBe(true);
  jest.advanceTimersByTime(200);
  expect(modal.state).toMatchObject({ isOpen: false, component: null });

  modal.openModalWithComponent(Second, {});
  close(); // called late by the first popup
  jest.advanceTimersByTime(200);
  expect(modal.state.component).toBe(Second);
});

test('a popup opened during a fade-out stays open, and the back button closes it', () => {
  const closeByItself = jest.fn();
  modal.openModalWithComponent(First, { name: 'photo' });
  modal.registerMountedComponent({ close: closeByItself });
  modal.close();
  expect(closeByItself).toHaveBeenCalledTimes(1);
  modal.closeModal();

  modal.openModalWithComponent(Second, {});
  jest.advanceTimersByTime(200);
  expect(modal.state.component).toBe(Second);
  modal.close();
  jest.advanceTimersByTime(200);
  expect(closeByItself).toHaveBeenCalledTimes(1);
  expect(modal.state.isOpen).toBe(false);
});

test('a popup hidden for the login reappears, even if another one was open meanwhile', () => {
  modal.openModalWithComponent(First, { name: 'memo' });
  modal.hideForLogin();
  const close = modal.openModalWithComponent(Second, {});
  expect(modal.state).toMatchObject({ component: First, modalOpacity: 0, component2: Second });
  close();
  jest.advanceTimersByTime(200);
  sessionRestored.emit();
  expect(modal.state).toMatchObject({ component: First, modalOpacity: 1, isOpen2: false });
});

test('a link closes open popups, except those with a text field', () => {
  for (const hasTextField of [true, false]) {
    modal.openModalWithComponent(First, { name: 'memo or photo' });
    modal.registerMountedComponent({ hasTextField });
    modal.openModalWithComponent2(Second, {});
    modal.closeForLink();
    jest.advanceTimersByTime(200);
    expect(modal.state).toMatchObject({ isOpen: hasTextField, isOpen2: hasTextField });
  }
  modal.openModalWithComponent2(Second, {});
  modal.closeForLink();
  expect(modal.state.isOpen2).toBe(false);
});

test('the upper layer opens and closes without a fade, and its popup may pass its own close', () => {
  const ownClose = jest.fn();
  const close = modal.openModalWithComponent2(Second, { close: ownClose });
  expect(modal.state.props2).toEqual({ close: ownClose });
  close();
  expect(modal.state).toMatchObject({ isOpen2: false, component2: null });
});
