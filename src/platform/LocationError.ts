/** The reasons why there is no location. They determine the message that the user sees. */
export const locationErrorCode = {
  servicesOff: 1,
  notAllowed: 2,
  failed: 3,
  timeout: 4,
} as const;

export class LocationError extends Error {
  code: number;
  status: string;

  constructor(code: number, status: string) {
    super(`No location: ${status}`);
    this.name = 'LocationError';
    this.code = code;
    this.status = status;
  }
}
