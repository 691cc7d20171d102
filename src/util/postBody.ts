import { stringLength, subString } from './characters';
import { tagLetters } from './tagLetters';

/** Mentions and tags are without their "@" or "#". A link has the address that it opens. */
export type PostBodyToken =
  | ['user', login: string]
  | ['tag', name: string]
  | ['url', text: string, link?: string]
  | ['string', text: string];

const MAX_LOGIN_LENGTH = 20;

const loginStart = '@[a-zA-Z0-9_.]{3,}';
const tagStart = `[#＃][0-9]*[${tagLetters}_][${tagLetters}0-9_]*`;
const url = String.raw`(?:https?://|www\.)[-a-z0-9+&@#/%?=~_|!:,.;]*[-a-z0-9+&@#/%=~_|]`;
const wordEnd = '(?![a-zA-Z0-9_@])';

const mention = new RegExp(`^${loginStart}${wordEnd}`);
const tag = new RegExp(`^${tagStart}${wordEnd}`);
const link = new RegExp(`^${url}`, 'i');
/** Plain text ends at a blank that is followed by a mention, a tag or a link. */
const nextToken = new RegExp(`\\s(?=${loginStart}|${tagStart}|${url})`, 'i');

/** Splits the text of a post or comment into mentions, tags, links and plain text. */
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

/** Some keyboards put invisible direction marks around a name. */
const withoutEmbeddingMarks = (body: string) =>
  body.replace(/\u202A([^\u202A\u202C\n\r\u2028\u2029]*)\u202C/g, '$1').replace(/\u202A/g, '');

function firstToken(text: string): [text: string, token: PostBodyToken] {
  const [user] = mention.exec(text) ?? [];
  if (user) {
    const login = user.slice(1);
    return [user, login.length <= MAX_LOGIN_LENGTH ? ['user', login] : ['string', user]];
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

/** The tokens of a preview, limited to a number of characters if one is given. */
export function previewTokens(body: string, maxLength?: number): PostBodyToken[] {
  const tokens = lexPostBody(body);
  if (maxLength === undefined) return tokens;

  const preview: PostBodyToken[] = [];
  let remaining = maxLength;
  for (const token of tokens) {
    if (remaining <= 0) break;
    const [kind, text] = token;
    const sign = kind === 'user' || kind === 'tag' ? 1 : 0;
    const length = stringLength(text) + sign;
    preview.push(length <= remaining ? token : [kind, subString(text, 0, remaining - sign)]);
    remaining -= length;
  }
  return preview;
}

/** For displayed text: prevents a line break between the "#" of a tag and its Korean text. */
export const keepTagsWhole = (text: string): string => text.replaceAll('#', '#\u2060');

/** The displayed text of a token. A full-width "＃" becomes "#". */
export function tokenText([kind, text]: PostBodyToken): string {
  if (kind === 'user') return `@${text}`;
  return kind === 'tag' ? `#${text}` : text;
}

/** The preview as plain text, for measuring. */
export function formatPreviewPostBodyWithoutStyle(body: string, maxLength?: number): string {
  return previewTokens(body, maxLength).map(tokenText).join('');
}
