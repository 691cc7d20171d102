// oxlint-disable-next-line import/no-unassigned-import -- it mocks the native modules
import '../core/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { MemoPopup } from './MemoPopup';

/**
 * A required prop that neither test gets to see: one save resolves to an object, the other never
 * settles.
 */
const removedAlert = { title: '', message: '' };

test('the whole memo is saved, even if its last letter and the press arrive before a render', async () => {
  const save = jest.fn(() => Promise.resolve({}));
  const bookmark = { memo: '창가', linkUrl: 'https://a.kr' };
  const props = { name: '', bookmark, save, removedAlert, close: jest.fn() };
  render(<MemoPopup {...props} />);
  const field = screen.getByLabelText('메모');
  fireEvent.changeText(field, '창가 자려');
  // Within one `act` React doesn't render between the two events, so a memo kept in state would
  // still be '창가 자려' at the press. Awaiting it also lets the save finish.
  await act(async () => {
    fireEvent.changeText(field, '창가 자리');
    fireEvent.press(screen.getByText('완료'));
  });
  expect(save).toHaveBeenCalledWith('창가 자리', 'https://a.kr');
});

test('a popup that was closed while saving opens with the new memo', async () => {
  // Never settles, so the popup is still saving when it unmounts.
  const save = jest.fn(() => new Promise<never>(() => {}));
  const bookmark = { memo: '창가', linkUrl: '' };
  const props = { name: '', bookmark, save, removedAlert, close: jest.fn() };
  const popup = render(<MemoPopup {...props} />);
  fireEvent.changeText(screen.getByLabelText('메모'), '창가 자리');
  fireEvent.press(screen.getByText('완료'));
  popup.unmount();
  // The same `bookmark` object still says '창가', so the new text can only come from what the first
  // popup remembered for it.
  render(<MemoPopup {...props} />);
  expect(screen.getByLabelText('메모').props).toMatchObject({ defaultValue: '창가 자리' });
});
