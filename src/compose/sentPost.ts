import { keyValueStore } from '../platform/keyValueStore';

const KEY = 'sent_post';

/** A review that has left, and whose answer has not come yet. */
interface Sent {
  body: string;
  /** Of a changed post; null for a new one. */
  postEid: string | null;
  sentAt: number;
}

export function rememberSent(body: string, postEid: string | null): Promise<void> {
  const sent: Sent = { body, postEid, sentAt: Date.now() };
  return keyValueStore.set(KEY, JSON.stringify(sent));
}

export function forgetSent(): Promise<void> {
  return keyValueStore.remove(KEY);
}

/** When this same text was sent without an answer; null when it was not. */
export async function findSent(body: string, postEid: string | null): Promise<number | null> {
  try {
    const sent = JSON.parse((await keyValueStore.get(KEY)) ?? 'null') as Sent | null;
    return sent?.body === body && sent.postEid === postEid ? sent.sentAt : null;
  } catch {
    return null;
  }
}
