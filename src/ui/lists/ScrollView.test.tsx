/*
 * Checks which scroll views answer a tap on the status bar while one layer covers another: on iOS
 * the vertical one in view, elsewhere none.
 */
import { render, screen } from '@testing-library/react-native';
import { os } from '../../platform/os';
import { Layer } from '../Layer';
import { ScrollView } from './ScrollView';

/**
 * The second list sits in an uncovered layer inside one that may be covered, so being covered has
 * to reach nested layers.
 */
const feeds = (isFirstOn: boolean) => (
  <>
    <Layer isCovered={!isFirstOn}>
      <ScrollView testID="first" />
      <ScrollView testID="strip" horizontal />
    </Layer>
    <Layer isCovered={isFirstOn}>
      <Layer isCovered={false}>
        <ScrollView testID="second" />
      </Layer>
    </Layer>
  </>
);
const scrolling = () =>
  ['first', 'strip', 'second'].filter(name => {
    const { props } = screen.getByTestId(name, { includeHiddenElements: true });
    return props['scrollsToTop'] === true;
  });

test("a tap on an iPhone's status bar scrolls only the visible list", () => {
  render(feeds(true));
  expect(scrolling()).toEqual(os === 'ios' ? ['first'] : []);
  screen.rerender(feeds(false));
  expect(scrolling()).toEqual(os === 'ios' ? ['second'] : []);
});
