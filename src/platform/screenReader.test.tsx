import { act, renderHook } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { os } from './os';
import { SKIPPED_BY_FOCUS, rememberFocus, useAccessibilityFocus } from './screenReader';

const view = (tagName: string, children: object[] = [], id = '') => ({ tagName, children, id });
const text = (textContent: string) => ({ ...view('RN:Paragraph'), textContent });

test('the focus returns to a view that the screen reader can read', async () => {
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(true);
  const send = jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockReturnValue();
  const name = text('해운대 국밥');
  const bar = view('RN:View', [text('국밥')], SKIPPED_BY_FOCUS);
  const row = view('RN:View', [bar, view('RN:View', [text('')]), view('RN:View', [name])]);

  rememberFocus({ currentTarget: row } as unknown as GestureResponderEvent);
  renderHook(() => useAccessibilityFocus()).unmount();
  await act(async () => {});
  expect(send.mock.calls).toEqual([os === 'ios' ? [row, 'focus'] : [name, 'viewHoverEnter']]);
});
