import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import type { ClosureCheckMethod, PlaceReportType } from '../util/questions';
import type { KeywordRecord } from '../util/records';

export async function loadPlaceKeywords(
  placeEid: string,
): Promise<{ positiveKeywords: KeywordRecord[]; automaticKeywords: KeywordRecord[] }> {
  const { places } = await apiClient.query([
    'places {place(placeEid: ?) {positiveKeywords {name positive} automaticKeywords {name positive}}}',
    placeEid,
  ]);
  if (!places.place) throw new QueryError('존재하지 않는 장소입니다');
  return places.place;
}

export async function reportClosed(
  placeEid: string,
  checkMethod: ClosureCheckMethod,
  etcText: string,
): Promise<boolean> {
  const { places } = await apiClient.query([
    'places {reportClosed(placeEid: ?, checkMethod: ?, etcText: ?)}',
    placeEid,
    checkMethod,
    etcText,
  ]);
  return places.reportClosed;
}

export async function reportPlace(
  placeEid: string,
  type: PlaceReportType,
  text: string,
): Promise<boolean> {
  const { places } = await apiClient.query([
    'places {reportOther(placeEid: ?, type: ?, text: ?)}',
    placeEid,
    type,
    text,
  ]);
  return places.reportOther;
}
