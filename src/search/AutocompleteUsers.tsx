import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import type { RecentUser } from '../core/recentlyUsed';
import { autoCompleteSearchItem as shared } from '../ui/styles/autoCompleteSearchItem';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { openUser } from './openFound';
import { loadUserSuggestions } from './searchQueries';
import { SuggestionList } from './SuggestionList';
import { UserLine } from './UserLine';

/** Users whose name or handle begins with the text. There is no other list of results for users. */
export function AutocompleteUsers({ query }: { query: string }) {
  useEffect(() => nodeIndex.actions.log('component_loaded:users_autocomplete_users', {}), []);
  return (
    <SuggestionList
      isFinal
      query={query}
      load={loadUserSuggestions}
      onRequest={logRequest}
      rows={rows}
      nothing="검색된 사용자가 없습니다."
    />
  );
}

const logRequest = (query: string) =>
  nodeIndex.actions.log('state_changed_autocomplete_users:query', { query });

const rows = (users: RecentUser[], query: string) =>
  users.map(user => (
    <Touchable
      key={user.eid}
      style={[shared.container, styles.row]}
      pressedStyle={styles.pressed}
      onPress={() => open(user, query)}
    >
      <UserLine user={user} />
    </Touchable>
  ));

function open(user: RecentUser, query: string) {
  const event = 'discover:autocomplete_users_user_pressed';
  nodeIndex.actions.log(event, { user_eid: user.eid, query });
  openUser(user);
}

const styles = StyleSheet.create({
  row: { paddingVertical: size.componentVerticalPadding, paddingHorizontal: 16 },
  pressed: { backgroundColor: color.gray200 },
});
