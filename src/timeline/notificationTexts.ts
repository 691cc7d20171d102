import type { NotificationType } from '../util/apiTypes';
import { stringLength, subString } from '../util/characters';
import { localize } from '../util/localize';
import { keepTagsWhole } from '../util/postBody';
import type { NotificationRecord } from '../util/records';

const localized = localize('notifications');

const MAX_QUOTE_LENGTH = 100;

interface NotificationText {
  text: string;
  /** The text that another user wrote, or the time left in the season. */
  detail: string;
}

/** Actions of other users: the key of the text, and whether a quote follows. */
const userActions: Partial<Record<NotificationType, [key: string, hasQuote: boolean]>> = {
  followed: ['TEXT_FOLLOWED', false],
  mentioned_in_post: ['TEXT_MENTIONED_IN_POST', true],
  post_liked: ['TEXT_POST_LIKED', false],
  post_commented: ['TEXT_POST_COMMENTED', true],
  mentioned_in_comment: ['TEXT_MENTIONED_IN_COMMENT', true],
  post_comment_liked: ['TEXT_POST_COMMENT_LIKED', false],
};

/**
 * The text of a notification. Null for a type that is newer than this version of the app, and if a value is
 * missing that the text needs.
 */
export function notificationText(
  { type, actioner, previewText, data }: NotificationRecord,
  viewerName: string,
): NotificationText | null {
  const { post, place, item, zone, zoneSeasonMaster } = data;
  const [textKey, hasQuote] = userActions[type] ?? [];
  if (textKey !== undefined) {
    const detail = hasQuote ? quote(previewText) : '';
    return actioner && { text: localized(textKey, [actioner.name]), detail };
  }

  const subject = type === 'pins_triggered' ? place : type === 'saves_triggered' ? item : null;
  if (subject?.name && post) {
    const key = type === 'pins_triggered' ? 'TEXT_PINS_TRIGGERED' : 'TEXT_SAVES_TRIGGERED';
    const particle = selectKoreanJosaEulReul(subject.name.slice(-1));
    const words = [viewerName, post.triggersCount ?? 0, subject.name, particle];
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

/** Joins the lines of a review and shortens it. */
function quote(body: string): string {
  const text = body.replace(/\s*[\r\n]\s*/g, ' ');
  const isWhole = stringLength(text) <= MAX_QUOTE_LENGTH;
  const quoted = isWhole ? text : `${subString(text, 0, MAX_QUOTE_LENGTH)}…`;
  return keepTagsWhole(quoted);
}

/** The Korean object particle, which depends on the last character of the name: 김밥을, 커피를. */
export function selectKoreanJosaEulReul(character: string): '을' | '를' {
  if (/^[2459]$/.test(character)) return '를'; // digits are read in Korean: 이, 사, 오, 구
  const syllable = character.charCodeAt(0) - 0xac_00;
  const endsInVowel = syllable >= 0 && syllable <= 0x2b_af && syllable % 28 === 0;
  return endsInVowel ? '를' : '을';
}

/** Splits a text at its bold part. */
export function splitAtBold(text: string): [before: string, bold: string, after: string] {
  const [, before = text, bold = '', after = ''] = /^(.*)<b>(.*?)<\/b>(.*)$/.exec(text) ?? [];
  return [before, bold, after];
}
