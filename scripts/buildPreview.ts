import { execFileSync } from 'node:child_process';

/** Exports the preview as a production build. */
export function buildPreview(folder: string): void {
  execFileSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', folder], {
    stdio: 'inherit',
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });
}
