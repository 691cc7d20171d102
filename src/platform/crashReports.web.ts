// In a browser, errors only go to the console.
export function startCrashReports(): void {}
export function setCrashReportsUser(_eid: string | null): void {}
export const captureError = (error: unknown): void => console.error(error);
