// In a browser the console tells of crashes.
export function startCrashReports(): void {}
export function setCrashReportsUser(_eid: string | null): void {}
export const captureError = (error: unknown): void => console.error(error);
