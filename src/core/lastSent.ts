/** What forms have sent, by the record that they were opened with. */
const sent = new WeakMap<object, object>();

/**
 * Call this when a form is sent. The page below keeps the old record until it has received the new one. Whoever leaves
 * the form and opens it again before that, or after a failure, continues with `lastSent`. With the old values they
 * would overwrite what they have sent.
 */
export function rememberSent<Values extends object>(old: Values, changed: Values): void {
  sent.set(old, changed);
}

/** The values to open a form with: those of the record, or what was sent to replace them. */
export const lastSent = <Values extends object>(record: Values): Values =>
  (sent.get(record) as Values | undefined) ?? record;
