import { settings } from '../platform/settings';
import { device } from './deviceNode';
import { deviceHeaders, openRequest, positionHeader, sendRequest } from './request';

export type UsageEvent = [
  loginStatus: 'logged_in' | 'not_logged_in' | null,
  kind: 'log' | 'error',
  tab: string | null,
  page: string | null,
  name: string,
  detail: string | null,
  params: object,
  time: Date,
];

export const usageEventSender = {
  /** Resolves when the server has accepted the batch. The content of the response is ignored. */
  async log(batch: UsageEvent[]): Promise<void> {
    const headers = {
      ...deviceHeaders(),
      'Content-Type': 'application/json',
      'Location-Status': device.state.locationStatus,
      ...positionHeader(),
    };
    const xhr = openRequest(`${settings.servers.analytics}/log`, headers, 10);
    await sendRequest(xhr, JSON.stringify(batch));
  },
};
