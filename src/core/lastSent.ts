/** What forms have sent, by the record that they were opened with. */
const sent = new WeakMap<object, object>();

/**
 * Call this with the request of a form. The page below keeps the old record until it has received the new one. Whoever
 * leaves the form and opens it again before that continues with `lastSent`: with the old values they would overwrite
 * what they have sent. After a failure, only the form that is still open keeps the changes.
 */
export function rememberSent<Values extends object, Result>(
  old: Values,
  changed: Values,
  request: Promise<Result>,
): Promise<Result> {
  sent.set(old, changed);
  const forget = () => sent.delete(old);
  request.then(result => result === false && forget(), forget);
  return request;
}

/** The values to open a form with: those of the record, or what was sent to replace them. */
export const lastSent = <Values extends object>(record: Values): Values =>
  (sent.get(record) as Values | undefined) ?? record;
