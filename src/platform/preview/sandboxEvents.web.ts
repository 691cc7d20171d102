import { settings } from '../settings';

/** Something that reaches a phone from outside, sent from the sandbox's page. */
type SandboxEvent = {
  kind: 'push' | 'push_tapped' | 'sms' | 'link';
  type?: string;
  url?: string;
  text?: string;
};

const listeners = new Set<(event: SandboxEvent) => void>();
let isConnecting = false;

function connect(): void {
  const source = new EventSource(`${settings.servers.api}/sandbox/events`);
  source.addEventListener('message', ({ data }: MessageEvent<string>) => {
    const event = JSON.parse(data) as SandboxEvent;
    for (const listener of listeners) listener(event);
  });
}

/** Subscribes to events of the sandbox. Connects after the app's start, and only to a server on this machine. */
export function onSandboxEvent(
  kind: SandboxEvent['kind'],
  callback: (event: SandboxEvent) => void,
): () => void {
  if (!isConnecting && /\/\/(127\.0\.0\.1|localhost)\b/.test(settings.servers.api)) {
    isConnecting = true;
    setTimeout(connect, 3000);
  }
  const listener = (event: SandboxEvent) => {
    if (event.kind === kind) callback(event);
  };
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
