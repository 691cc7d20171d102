/**
 * Turns dates, clock times and elapsed seconds into short display texts. The Date formatters read
 * the device's local time zone, and the month is raised by one because getMonth counts from 0.
 * Only clock digits are padded to two places.
 */
export const twoDigits = (number: number) => String(number).padStart(2, '0');

const minute = 60;
const hour = 60 * minute;
const day = 24 * hour;

/** How long ago something was: "방금", "5분", "3일", "2개월". */
export function formatDateRelative(time: Date): string {
  const seconds = (Date.now() - time.getTime()) / 1000;
  const count = (unit: number) => Math.floor(seconds / unit);

  // A time in the future gives negative seconds and ends up here too.
  if (seconds < 10) return '방금';
  if (seconds < minute) return `${count(1)}초`;
  if (seconds < hour) return `${count(minute)}분`;
  if (seconds < day) return `${count(hour)}시간`;
  if (seconds < 31 * day) return `${count(day)}일`;
  // Months count as 31 days, so 364 days give 11 and "12개월" cannot appear before the years begin.
  if (seconds < 365 * day) return `${count(31 * day)}개월`;
  return `${count(365 * day)}년`;
}

/** "09:05"; an hour above 24 is on the next day: "익일 01:30". */
export function formatTime(hours: number, minutes: number): string {
  // Exactly 24 stays "24:00"; 25 becomes "익일 01:00".
  return hours > 24
    ? `익일 ${twoDigits(hours - 24)}:${twoDigits(minutes)}`
    : `${twoDigits(hours)}:${twoDigits(minutes)}`;
}

/** "2024. 3. 7" */
export function formatDateSimple(date: Date): string {
  return `${formatDateMonthSimple(date)}. ${date.getDate()}`;
}

/** "2024. 3" */
export function formatDateMonthSimple(date: Date): string {
  return `${date.getFullYear()}. ${date.getMonth() + 1}`;
}

/** "2024/3/7 9:05" */
export function formatDateTimeSimple(date: Date): string {
  const days = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('/');
  return `${days} ${date.getHours()}:${twoDigits(date.getMinutes())}`;
}
