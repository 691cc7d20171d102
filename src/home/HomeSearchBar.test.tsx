// oxlint-disable-next-line import/no-unassigned-import -- it mocks the native modules
import '../core/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { nodeIndex } from '../core/nodeIndex';
import { HomeSearchBar } from './HomeSearchBar';

test('a search uses the whole text, even if the last letter and the search key arrive before a render', () => {
  const search = jest.spyOn(nodeIndex.home, 'searchRegionsAndPlaces').mockImplementation(() => {});
  render(<HomeSearchBar />);
  const field = screen.getByLabelText('장소, 메뉴, 지역 검색');
  fireEvent.changeText(field, '냉며');
  act(() => {
    fireEvent.changeText(field, '냉면');
    fireEvent(field, 'submitEditing');
  });
  expect(search).toHaveBeenCalledWith('냉면');
});
