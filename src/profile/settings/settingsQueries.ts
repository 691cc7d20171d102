import { apiClient } from '../../core/apiClient';
import { nodeIndex } from '../../core/nodeIndex';
import { QueryError } from '../../core/QueryError';
import { convertListedUser } from '../../util/convertRecords';

/** The mutations that update each setting. */
const changes = {
  pushNotificationEnabledCommentOrMention:
    'me {updatePushNotificationEnabledCommentOrMention(enabled: ?)}',
  pushNotificationEnabledLike: 'me {updatePushNotificationEnabledLike(enabled: ?)}',
  pushNotificationEnabledFollow: 'me {updatePushNotificationEnabledFollow(enabled: ?)}',
  pushNotificationEnabledZoneMasterRanking:
    'me {updatePushNotificationEnabledZoneMasterRanking(enabled: ?)}',
  pushNotificationEnabledEvent: 'me {updatePushNotificationEnabledEvent(enabled: ?)}',
  tmapSyncEnabled: 'me {updateTmapSync(enabled: ?)}',
  tablingSyncEnabled: 'me {updateTablingSync(enabled: ?)}',
} as const;

/** The setting's name in the API. */
export type SwitchName = keyof typeof changes;

export async function updateSwitch(name: SwitchName, isOn: boolean): Promise<void> {
  await apiClient.query([changes[name], isOn]);
}

/** Which push notifications the viewer receives. */
export async function loadPushSwitches() {
  const { user } = await apiClient.query([
    'user(userEid: ?) {pushNotificationEnabledLike pushNotificationEnabledCommentOrMention pushNotificationEnabledFollow pushNotificationEnabledZoneMasterRanking pushNotificationEnabledEvent}',
    nodeIndex.login.state.user?.eid ?? null,
  ]);
  if (!user) throw new QueryError('USER_NOT_FOUND');
  return user;
}

/** Which partners may show the viewer's reviews. */
export async function loadPartnerSwitches() {
  return (await apiClient.query(['me {tmapSyncEnabled tablingSyncEnabled}'])).me;
}

export async function loadMutedUsers() {
  const { users } = await apiClient.query([
    'users {mutedUsers {USER_DEFAULT_FIELDS followed muted}}',
  ]);
  return users.mutedUsers.map(convertListedUser);
}

export async function loadBlockedUsers() {
  const { users } = await apiClient.query([
    'users {blockedUsers {USER_DEFAULT_FIELDS followed blocked}}',
  ]);
  return users.blockedUsers.map(convertListedUser);
}
