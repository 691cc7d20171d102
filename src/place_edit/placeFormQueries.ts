import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import type { ClosureCheckMethod, PlaceReportType } from '../util/apiTypes';
import type { BusinessHoursRecord, KeywordRecord } from '../util/records';

const NO_PLACE = '존재하지 않는 장소입니다';

export async function loadPlaceKeywords(
  placeEid: string,
): Promise<{ positiveKeywords: KeywordRecord[]; automaticKeywords: KeywordRecord[] }> {
  const { places } = await apiClient.query([
    'places {place(placeEid: ?) {positiveKeywords {name positive} automaticKeywords {name positive}}}',
    placeEid,
  ]);
  if (!places.place) throw new QueryError(NO_PLACE);
  return places.place;
}

/** The opening hours are in local time. `timezoneOffset` is in minutes ahead of UTC. */
export async function loadBusinessHours(
  placeEid: string,
): Promise<{ timezoneOffset: number; businessHours: BusinessHoursRecord }> {
  const { places } = await apiClient.query([
    'places {place(placeEid: ?) {timezoneOffset businessHours {weeklyHoliday {type weeklyClosingWeekdays monthlyClosingWeeks monthlyClosingWeekdays other} regularHoliday traditionalHoliday weeklyBusinessHours {no daysOfWeek {monday tuesday wednesday thursday friday saturday sunday} openTime {startingHour startingMinute endingHour endingMinute} breakTime {startingHour startingMinute endingHour endingMinute}} holidayBusinessHour {openTime {startingHour startingMinute endingHour endingMinute} breakTime {startingHour startingMinute endingHour endingMinute}} vacation {startingDate {year month day} endingDate {year month day}}}}}',
    placeEid,
  ]);
  if (!places.place) throw new QueryError(NO_PLACE);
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
