import { stringLength, subString } from './characters';
import { tagLetters } from './tagLetters';

/** Mentions and tags come without their sign; a link with the address that it opens. */
export type PostBodyToken =
  | ['user', login: string]
  | ['tag', name: string]
  | ['url', text: string, link?: string]
  | ['string', text: string];

const LONGEST_LOGIN = 20;

const loginStart = '@[a-zA-Z0-9_.]{3,}';
const tagStart = `[#＃][0-9]*[${tagLetters}_][${tagLetters}0-9_]*`;
const url = String.raw`(?:https?://|www\.)[-a-z0-9+&@#/%?=~_|!:,.;]*[-a-z0-9+&@#/%=~_|]`;
const wordEnd = '(?![a-zA-Z0-9_@])';

const mention = new RegExp(`^${loginStart}${wordEnd}`);
const tag = new RegExp(`^${tagStart}${wordEnd}`);
const link = new RegExp(`^${url}`, 'i');
/** Where plain text may end: a blank with one of the three behind it. */
const nextToken = new RegExp(`\\s(?=${loginStart}|${tagStart}|${url})`, 'i');

/** Splits the text of a post or comment into mentions, tags, links and what stands between them. */
export function lexPostBody(body: string): PostBodyToken[] {
  const tokens: PostBodyToken[] = [];
  let rest = withoutEmbeddingMarks(body);
  while (rest) {
    const [text, token] = firstToken(rest);
    tokens.push(token);
    rest = rest.slice(text.length);
  }
  return tokens;
}

/** Some keyboards put invisible marks of the writing direction around a name. */
const withoutEmbeddingMarks = (body: string) =>
  body.replace(/\u202A([^\u202A\u202C\n\r\u2028\u2029]*)\u202C/g, '$1').replace(/\u202A/g, '');

function firstToken(text: string): [text: string, token: PostBodyToken] {
  const [user] = mention.exec(text) ?? [];
  if (user) {
    const login = user.slice(1);
    return [user, login.length <= LONGEST_LOGIN ? ['user', login] : ['string', user]];
  }
  const [tagged] = tag.exec(text) ?? [];
  if (tagged) return [tagged, ['tag', tagged.slice(1)]];

  const [address] = link.exec(text) ?? [];
  if (address) {
    const full = /^https?:/i.test(address) ? address : `http://${address}`;
    return [address, ['url', address, full]];
  }
  const end = text.search(nextToken);
  const plain = end < 0 ? text : text.slice(0, end + 1);
  return [plain, ['string', plain]];
}

/** The tokens of a preview, cut to a number of characters; without one, all of them. */
export function previewTokens(body: string, budget?: number): PostBodyToken[] {
  const tokens = lexPostBody(body);
  if (budget === undefined) return tokens;

  const preview: PostBodyToken[] = [];
  let left = budget;
  for (const token of tokens) {
    if (left <= 0) break;
    const [kind, text] = token;
    const sign = kind === 'user' || kind === 'tag' ? 1 : 0;
    const length = stringLength(text) + sign;
    preview.push(length <= left ? token : [kind, subString(text, 0, left - sign)]);
    left -= length;
  }
  return preview;
}

/** For a text that is drawn: no line ends between the sign of a tag and its Korean word. */
export const keepTagsWhole = (text: string): string => text.replaceAll('#', '#\u2060');

/** How a token reads; a tag written with the full-width sign shows the usual one. */
export function tokenText([kind, text]: PostBodyToken): string {
  if (kind === 'user') return `@${text}`;
  return kind === 'tag' ? `#${text}` : text;
}

/** The preview as one text, for measuring. */
export function formatPreviewPostBodyWithoutStyle(body: string, budget?: number): string {
  return previewTokens(body, budget).map(tokenText).join('');
}
