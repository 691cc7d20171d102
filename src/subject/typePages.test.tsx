// oxlint-disable-next-line import/no-unassigned-import -- it mocks the native modules
import '../core/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { nodeIndex } from '../core/nodeIndex';
import { SelectItemTypePage } from '../item/SelectItemTypePage';

test('a custom type is complete, even if its last letter and the press arrive before a render', () => {
  const choose = jest.fn();
  jest.spyOn(nodeIndex.routes, 'rootBack').mockImplementation(() => {});
  const rootRoute = jest.spyOn(nodeIndex.routes, 'rootRoute').mockImplementation(() => {});
  render(<SelectItemTypePage choose={choose} />);
  // The mocked rootRoute doesn't navigate, so each round renders the page it was given, with its
  // props. Two rounds lead from the icons to the types and on to the custom type.
  for (const text of ['라면', '직접 입력']) {
    fireEvent.press(screen.getByText(text));
    const [Page, , props] = rootRoute.mock.lastCall!;
    render(<Page {...props} />);
  }
  const field = screen.getByLabelText('상세 타입');
  fireEvent.changeText(field, '쑥라며');
  // Sharing one act holds the render back until after the press. Code that used the rendered text
  // would pass 쑥라며 here.
  act(() => {
    fireEvent.changeText(field, '쑥라면');
    fireEvent.press(screen.getByText('확인'));
  });
  expect(choose).toHaveBeenCalledWith('ramen', '쑥라면');
});
