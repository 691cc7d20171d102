// oxlint-disable-next-line import/no-unassigned-import -- it mocks the native modules
import '../core/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { MemoPopup } from './MemoPopup';

test('the whole memo is saved, even if its last letter and the press arrive before a render', async () => {
  const save = jest.fn(() => Promise.resolve({}));
  const removedAlert = { title: '', message: '' };
  const bookmark = { memo: '창가', linkUrl: 'https://a.kr' };
  const props = { name: '', bookmark, save, removedAlert, close: jest.fn() };
  render(<MemoPopup {...props} />);
  const field = screen.getByLabelText('메모');
  fireEvent.changeText(field, '창가 자려');
  await act(async () => {
    fireEvent.changeText(field, '창가 자리');
    fireEvent.press(screen.getByText('완료'));
  });
  expect(save).toHaveBeenCalledWith('창가 자리', 'https://a.kr');
});
