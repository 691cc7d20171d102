import type { NotificationType } from '../util/apiTypes';
import { stringLength, subString } from '../util/characters';
import { localize } from '../util/localize';
import { keepTagsWhole } from '../util/postBody';
import type { NotificationRecord } from '../util/records';

const localized = localize('notifications');

const LONGEST_QUOTE = 100;

interface NotificationText {
  text: string;
  /** What somebody wrote, or how long the season still runs. */
  detail: string;
}

/** What somebody has done: the text, and whether it goes on with what was written. */
const deeds: Partial<Record<NotificationType, [key: string, quotes: boolean]>> = {
  followed: ['TEXT_FOLLOWED', false],
  mentioned_in_post: ['TEXT_MENTIONED_IN_POST', true],
  post_liked: ['TEXT_POST_LIKED', false],
  post_commented: ['TEXT_POST_COMMENTED', true],
  mentioned_in_comment: ['TEXT_MENTIONED_IN_COMMENT', true],
  post_comment_liked: ['TEXT_POST_COMMENT_LIKED', false],
};

/**
 * What a notification says to the viewer of this name. Null for a kind that the service has thought of
 * since this app was made, and for one that lacks what its text tells.
 */
export function notificationText(
  { type, actioner, previewText, data }: NotificationRecord,
  viewerName: string,
): NotificationText | null {
  const { post, place, item, zone, zoneSeasonMaster } = data;
  const [deed, quotes] = deeds[type] ?? [];
  if (deed !== undefined) {
    const detail = quotes ? quote(previewText) : '';
    return actioner && { text: localized(deed, [actioner.name]), detail };
  }

  const thing = type === 'pins_triggered' ? place : type === 'saves_triggered' ? item : null;
  if (thing?.name && post) {
    const key = type === 'pins_triggered' ? 'TEXT_PINS_TRIGGERED' : 'TEXT_SAVES_TRIGGERED';
    const particle = selectKoreanJosaEulReul(thing.name.slice(-1));
    const words = [viewerName, post.triggersCount ?? 0, thing.name, particle];
    return { text: localized(key, words), detail: '' };
  }

  if (!zone || !zoneSeasonMaster) return null;
  const { no, seasonName, remainingDays, masterName } = zoneSeasonMaster;
  const detail = `${seasonName} 마감 D-${remainingDays}`;
  if (type === 'zone_season_master_winning') {
    const key = `TEXT_ZONE_SEASON_MASTER_WINNING_${no === 1 || no === 2 ? no : 3}`;
    return { text: localized(key, [viewerName, zone.name]), detail };
  }
  if (type === 'zone_season_master_losing') {
    return { text: localized('TEXT_ZONE_SEASON_MASTER_LOSING', [zone.name, masterName]), detail };
  }
  return null;
}

/** In one paragraph, and of a long review only its beginning. */
function quote(written: string): string {
  const text = written.replace(/\s*[\r\n]\s*/g, ' ');
  const isWhole = stringLength(text) <= LONGEST_QUOTE;
  const quoted = isWhole ? text : `${subString(text, 0, LONGEST_QUOTE)}…`;
  return keepTagsWhole(quoted);
}

/** The particle of an object, by the last character of its name: 김밥을, 커피를. */
export function selectKoreanJosaEulReul(character: string): '을' | '를' {
  if (/^[2459]$/.test(character)) return '를'; // digits are read in Korean: 이, 사, 오, 구
  const syllable = character.charCodeAt(0) - 0xac_00;
  const endsInVowel = syllable >= 0 && syllable <= 0x2b_af && syllable % 28 === 0;
  return endsInVowel ? '를' : '을';
}

/** The text before its bold words, these, and what follows. */
export function splitAtBold(text: string): [before: string, bold: string, after: string] {
  const [, before = text, bold = '', after = ''] = /^(.*)<b>(.*?)<\/b>(.*)$/.exec(text) ?? [];
  return [before, bold, after];
}
