// oxlint-disable-next-line import/no-unassigned-import -- it stands in for the phone
import '../core/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { nodeIndex } from '../core/nodeIndex';
import { HomeSearchBar } from './HomeSearchBar';

test('a busy app, which hears of the last letter and the search key at once, searches for all of it', () => {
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
