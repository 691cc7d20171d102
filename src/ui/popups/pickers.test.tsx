// oxlint-disable-next-line import/no-unassigned-import -- it installs the mocks
import '../../core/testing';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { CustomPicker } from './CustomPicker';
import { SelectDateModal } from './SelectDateModal';
import { SelectModal } from './SelectModal';

const done = () => fireEvent.press(screen.getByText('완료'));
const options = ['여성', '남성'].map(label => ({ value: label, label }));

test.each([
  ['남성', '남성'],
  ['없음', '여성'],
  [null, '여성'],
])('a wheel that starts at %s returns %s', (selected, value) => {
  const select = jest.fn();
  const close = jest.fn();
  render(<SelectModal {...{ options, selected, select, close }} />);
  done();
  done();
  expect(select.mock.calls).toEqual([[value]]);
  expect(close).toHaveBeenCalledTimes(1);
});

test('VoiceOver can close a sheet that covers the centre of the close button', () => {
  const close = jest.fn();
  render(<SelectModal {...{ options, selected: null, select: jest.fn(), close }} />);
  fireEvent(screen.getByLabelText('닫기'), 'accessibilityTap');
  expect(close).toHaveBeenCalledTimes(1);
});

test('a tap on a row of a wheel selects it', () => {
  const chosen = jest.fn();
  render(<CustomPicker options={options} onValueChange={chosen} />);
  fireEvent.press(screen.getByText('남성', { includeHiddenElements: true }));
  expect(chosen).toHaveBeenCalledWith('남성');
});

test('the initial date is moved to the nearest one within the limits', () => {
  const select = jest.fn();
  render(
    <SelectDateModal
      title="생년월일"
      selected={{ year: 2020, month: 5, day: 1 }}
      minimumDate={{ year: 1926, month: 3, day: 10 }}
      maximumDate={{ year: 2012, month: 3, day: 10 }}
      select={select}
      close={jest.fn()}
    />,
  );
  done();
  expect(select).toHaveBeenCalledWith({ year: 2012, month: 3, day: 10 });
});
