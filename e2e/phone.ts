/** The phone that browser tests and benchmarks emulate. It is located at Seoul's city hall. */
export const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'ko-KR',
  timezoneId: 'Asia/Seoul',
  geolocation: { latitude: 37.5665, longitude: 126.978 },
  permissions: ['geolocation'],
};
