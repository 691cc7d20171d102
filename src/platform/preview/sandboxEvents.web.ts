import { settings } from '../settings';

/** What reaches a phone from outside, sent from the sandbox's page. */
type SandboxEvent = {
  kind: 'push' | 'push_tapped' | 'sms' | 'link';
  type?: string;
  url?: string;
  text?: string;
};

const listeners = new Set<(event: SandboxEvent) => void>();
let connecting = false;

function connect(): void {
  const source = new EventSource(`${settings.servers.api}/sandbox/events`);
  source.addEventListener('message', ({ data }: MessageEvent<string>) => {
    const event = JSON.parse(data) as SandboxEvent;
    for (const listener of listeners) listener(event);
  });
}

/** Connects once the app has started, and only to a sandbox: it runs on this machine. */
export function onSandboxEvent(
  kind: SandboxEvent['kind'],
  happened: (event: SandboxEvent) => void,
): () => void {
  if (!connecting && /\/\/(127\.0\.0\.1|localhost)\b/.test(settings.servers.api)) {
    connecting = true;
    setTimeout(connect, 3000);
  }
  const listener = (event: SandboxEvent) => {
    if (event.kind === kind) happened(event);
  };
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
