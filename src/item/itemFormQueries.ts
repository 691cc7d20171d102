/*
 * Sends the requests behind the item forms. Each function passes a query text and the values for
 * its `?` marks to `apiClient`, then unwraps the field it asked for. Errors are not caught here,
 * so they reach the caller.
 */
import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import type { ItemReportType } from '../util/apiTypes';
import type { KeywordRecord } from '../util/records';
import type { ItemFields } from './itemFields';

const NO_ITEM = '존재하지 않는 상품입니다';

export interface MakerRecord {
  eid: string;
  name: string;
}

export async function loadItemFields(itemEid: string): Promise<ItemFields> {
  // The selected fields have to match `ItemFields`, since the record is returned unchanged.
  const { items } = await apiClient.query([
    'items {item(itemEid: ?) {name altName icon type maker {eid name} url}}',
    itemEid,
  ]);
  // Turns a missing item into an error, so that callers get either the fields or an exception, but
  // no null.
  if (!items.item) throw new QueryError(NO_ITEM);
  return items.item;
}

export async function loadItemKeywords(itemEid: string): Promise<KeywordRecord[]> {
  const { items } = await apiClient.query([
    'items {item(itemEid: ?) {keywords {name positive}}}',
    itemEid,
  ]);
  if (!items.item) throw new QueryError(NO_ITEM);
  return items.item.keywords;
}

export async function loadPopularMakers(): Promise<MakerRecord[]> {
  const { catalog } = await apiClient.query(['catalog {popularMakers {eid name profileImageUrl}}']);
  return catalog.popularMakers;
}

export async function searchMakers(query: string): Promise<MakerRecord[]> {
  const { catalog } = await apiClient.query([
    'catalog {searchMakers(query: ?) {eid name profileImageUrl}}',
    query,
  ]);
  return catalog.searchMakers;
}

export async function createMaker(name: string, altName: string): Promise<MakerRecord> {
  // The values follow the order of the `?` marks. Both are strings, so swapping them would still
  // compile but exchange the two names.
  const { items } = await apiClient.query([
    'items {createMaker(name: ?, altName: ?) {eid name altName profileImageUrl}}',
    name,
    altName,
  ]);
  return items.createMaker;
}

export async function reportItem(
  itemEid: string,
  type: ItemReportType,
  text: string,
): Promise<boolean> {
  const { items } = await apiClient.query([
    'items {reportOther(itemEid: ?, type: ?, text: ?)}',
    itemEid,
    type,
    text,
  ]);
  // A false result is returned, not thrown, so it is up to the caller to check it.
  return items.reportOther;
}
