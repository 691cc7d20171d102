/** The user has refused a permission, and can still grant it in the phone's settings. */
export class NotAllowedError extends Error {
  constructor(permission: string) {
    super(`The user allows no ${permission}`);
    this.name = 'NotAllowedError';
  }
}
