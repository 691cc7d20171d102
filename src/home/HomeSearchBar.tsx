import { useEffect } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { acceptsTap } from '../platform/doubleTaps';
import { dismissKeyboard } from '../platform/keyboard';
import { os } from '../platform/os';
import { Icon } from '../ui/Icon';
import { headerHeight, headerTop } from '../ui/measures';
import { color, elevation, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { showsSearchResults } from './homeState';
import { StatusBarScrim } from './StatusBarScrim';

/** The search bar over the map. While the user types, it is part of the white search view. */
export function HomeSearchBar() {
  const { actions, home, map, routes } = nodeIndex;
  const state = useNode(home);
  const { mode, searchQuery } = state;
  const isSearching = mode === 'search_autocomplete';
  const canClose = isSearching || (mode === 'main' && showsSearchResults(state));

  // Closes the keyboard however the search ends, for example by a tap on a place.
  useEffect(() => (isSearching ? dismissKeyboard : undefined), [isSearching]);

  function handleFocus() {
    // The second of two quick taps on a page's "완료" lands here, because the page has already closed.
    if (!acceptsTap('search')) {
      dismissKeyboard();
      return;
    }
    actions.do(home.openSearch, 'search_input_focused');
    if (os === 'android') routes.hideTabbarOnAndroid();
  }
  function close() {
    const { centerCoordinate, zoomLevel } = map.state;
    const camera = { map_coordinate: centerCoordinate, map_zoom_level: zoomLevel };
    actions.log('button_pressed:close_search', camera);
    actions.log('button_pressed:close_search_button');
    home.quitSearchMode();
  }
  function search() {
    home.filterScrollViewRef.current?.scrollTo({ x: 0, animated: false });
    // Not the rendered text: on a busy phone the search key may arrive before the last letter is rendered.
    home.searchRegionsAndPlaces(home.state.searchQuery);
  }

  return (
    <View style={[styles.band, isSearching && styles.white]}>
      {!isSearching && <StatusBarScrim />}
      <View style={[styles.searchBar, isSearching ? styles.outlined : styles.floating]}>
        {canClose ? (
          <Touchable
            aria-label="검색 닫기"
            style={styles.searchIcon}
            pressedStyle={styles.pressed}
            onPress={close}
          >
            <Icon name="navigation/close" size={24} color={color.gray700} />
          </Touchable>
        ) : (
          <View style={[styles.searchIcon, styles.untouchable]}>
            <Icon name="navigation/search" size={24} color={color.gray500} />
          </View>
        )}
        <TextInput
          ref={home.textInputRef}
          role="searchbox"
          aria-label="장소, 메뉴, 지역 검색"
          placeholder="장소, 메뉴, 지역 검색"
          placeholderTextColor={color.gray700}
          value={mode === 'pinned_places' ? '' : searchQuery}
          returnKeyType="search"
          enablesReturnKeyAutomatically
          selectTextOnFocus // typing replaces an old search or the name of a chip
          autoCapitalize="none"
          autoCorrect={false}
          clearButtonMode="while-editing"
          underlineColorAndroid="transparent"
          style={styles.searchTextInput}
          onFocus={handleFocus}
          onBlur={() => os === 'android' && routes.restoreTabbarOnAndroid()}
          onChangeText={text => home.setState({ searchQuery: text })}
          onSubmitEditing={search}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    height: headerHeight,
    paddingTop: headerTop,
    pointerEvents: 'box-none',
  },
  white: { backgroundColor: color.background },
  searchBar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    marginHorizontal: size.pageHorizontalPadding,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.background,
  },
  outlined: { borderWidth: 1, borderColor: color.gray300 },
  floating: elevation.elevation4,
  searchIcon: {
    alignItems: 'center',
    justifyContent: 'center',
    padding: 8,
    borderRadius: size.cardBorderRadius,
  },
  pressed: { backgroundColor: color.gray200 },
  untouchable: { pointerEvents: 'none' },
  searchTextInput: {
    ...typography.body,
    flex: 1,
    top: 1,
    alignSelf: 'stretch',
    marginRight: 8,
    padding: 0, // Android's default padding would cut off large text
  },
});
