import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Icon } from '../ui/Icon';
import { autoCompleteSearchItem as shared } from '../ui/styles/autoCompleteSearchItem';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { KeywordSuggestionRow } from './KeywordSuggestionRow';
import { openItem } from './openFound';
import { loadItemSuggestions } from './searchQueries';
import type { ItemSuggestions } from './searchQueries';
import { SuggestionList } from './SuggestionList';
import { ThemeStrip } from './ThemeStrip';

interface Props {
  query: string;
  searchItems: (text: string) => void;
}

/** Suggestions while the user types: themes, keywords and single items. */
export function AutocompleteItems({ query, searchItems }: Props) {
  useEffect(() => nodeIndex.actions.log('component_loaded:catalog_autocomplete_items', {}), []);
  const rows = useCallback(
    ({ themes, keywords, items }: ItemSuggestions, loadedQuery: string) => [
      ...(themes.length > 0 ? [<ThemeStrip key="themes" themes={themes} />] : []),
      ...keywords.map(keyword => (
        <KeywordSuggestionRow
          key={`keyword ${keyword}`}
          name={keyword}
          query={loadedQuery}
          onPress={() => {
            const event = 'item_keyword_row:item_keyword_pressed';
            nodeIndex.actions.log(event, { keyword, query: loadedQuery });
            searchItems(keyword);
          }}
        />
      )),
      ...items.map(item => <ItemSuggestionRow key={item.eid} item={item} query={loadedQuery} />),
    ],
    [searchItems],
  );
  return (
    <SuggestionList query={query} load={loadItemSuggestions} onRequest={logRequest} rows={rows} />
  );
}

const logRequest = (query: string) =>
  nodeIndex.actions.log('state_changed_autocomplete_items:query', { query });

interface RowProps {
  item: ItemSuggestions['items'][number];
  query: string;
}

function ItemSuggestionRow({ item, query }: RowProps) {
  const { eid, name, maker, type } = item;
  function open() {
    nodeIndex.actions.log('item_row:item_pressed', { item_eid: eid, query });
    openItem(item);
  }
  return (
    <Touchable style={shared.container} pressedStyle={styles.pressed} onPress={open}>
      <View style={shared.innerContainer}>
        <Icon name="attribute/item_stroke" size={20} color={color.gray600} style={styles.icon} />
        <View style={shared.textContainer}>
          <Text numberOfLines={1} style={shared.name}>
            {name}
          </Text>
          {maker && (
            <Text numberOfLines={1} style={shared.address}>
              {maker.name}
            </Text>
          )}
        </View>
      </View>
      <View style={shared.subInfoContainer}>
        <Text numberOfLines={1} style={shared.type}>
          {type}
        </Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  pressed: { backgroundColor: color.gray200 },
  icon: { marginRight: 12 },
});
