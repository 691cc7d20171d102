/** The user has not let the app use this ability of the phone; its settings can change that. */
export class NotAllowedError extends Error {
  constructor(ability: string) {
    super(`The user allows no ${ability}`);
    this.name = 'NotAllowedError';
  }
}
