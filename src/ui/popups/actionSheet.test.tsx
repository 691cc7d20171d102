// oxlint-disable-next-line import/no-unassigned-import -- it installs the mocks
import '../../core/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { os } from '../../platform/os';
import * as system from '../../platform/systemActionSheet';
import { showActionSheetWithOptions } from './actionSheet';
import { InfoPopup } from './InfoPopup';

jest.useFakeTimers();
const systemSheet = jest.spyOn(system, 'showSystemActionSheet').mockImplementation(() => {});
const options = ['수정', '삭제'];
const press = (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }), { nativeEvent: {} });
};
const explain = () =>
  nodeIndex.modal.openModalWithComponent(InfoPopup, { title: '안내', description: '…' });

function ModalLayer() {
  const { component: Popup, props } = useNode(nodeIndex.modal);
  return Popup && <Popup {...props} />;
}

beforeEach(() => {
  act(() => nodeIndex.modal.resetData());
  render(<ModalLayer />);
});

if (os === 'ios') {
  test("the iPhone's own sheet has a cancel button after the options", () => {
    const chosen = jest.fn();
    showActionSheetWithOptions({ options, destructiveButtonIndex: 1 }, chosen);
    expect(systemSheet).toHaveBeenCalledWith(
      { options: [...options, '취소'], cancelButtonIndex: 2, destructiveButtonIndex: 1 },
      chosen,
    );
  });
} else {
  test('a sheet calls back only once and closes', () => {
    const chosen = jest.fn();
    act(() => showActionSheetWithOptions({ options }, chosen));
    press('삭제');
    press('삭제');
    press('수정');
    expect(chosen.mock.calls).toEqual([[1]]);
    act(() => jest.runAllTimers());
    expect(screen.queryByText('삭제')).toBeNull();
  });

  test.each(['취소', '닫기'])('%s selects nothing', name => {
    const chosen = jest.fn();
    act(() => showActionSheetWithOptions({ options }, chosen));
    press(name);
    press('삭제');
    expect(chosen).not.toHaveBeenCalled();
  });

  test('a popup that is opened by an option stays open', () => {
    act(() => showActionSheetWithOptions({ options }, explain));
    press('수정');
    act(() => jest.runAllTimers());
    expect(screen.getByText('안내')).toBeTruthy();
  });
}
