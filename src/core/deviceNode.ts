import { showAlert } from '../platform/alert';
import { getCurrentLocation, openAppSettings, openLocationSettings } from '../platform/location';
import { LocationError, locationErrorCode } from '../platform/LocationError';
import { screen } from '../platform/screen';
import type { AppInfo } from '../platform/types';
import { contentWidth, hairline } from '../ui/measures';
import { countryCodeCallingCodeMappings } from '../util/countryMappings';
import { photosBoxGap, photosBoxSizes } from '../util/photosBoxSizes';
import type { Coordinate, HolidayRecord } from '../util/records';
import { actions } from './actionsNode';
import { createNode } from './createNode';
import { sessionStore } from './sessionStore';

interface DeviceState {
  /** Identifies the session to the server. Null until `setAppInfo` has read it, "" without a session. */
  sessionToken: string | null;
  languageCode: string | null;
  countryCode: string | null;
  /** Two lower-case letters, such as "kr". */
  simCountryCode: string | null;
  /** Such as "82"; null when the SIM's country is unknown. */
  countryCallingCode: string | null;
  carrierName: string | null;
  appVersion: string | null;
  appBuild: string | null;
  os: string | null;
  osVersion: string | null;
  manufacturer?: string | null;
  model?: string | null;
  advertisingId: string | null;
  /** The last request for the location succeeded. */
  locationEnabled: boolean;
  location: Coordinate | null;
  locationStatus: string;
  /** Public holidays by date, "2024-09-17". */
  holidays: Record<string, HolidayRecord> | null;
  /** Updated once a minute while the app is active, to re-render views that depend on the current time. */
  time: number;

  // The screen, in points. These values do not change while the app runs.
  hasNotch: boolean;
  statusBarHeight: number;
  /** The space between the status bar and a header. */
  statusBarHeightBottomMargin: number;
  /** The height of the iPhone's home indicator area; 0 on other phones. */
  bottomBarHeight: number;
  tabbarHeight: number;
  screenWidth: number;
  screenHeight: number;
  /** One physical pixel. */
  pixelWidth: number;
  photosBoxGap: number;
  photosBoxSizes: ReturnType<typeof photosBoxSizes>;
}

const state: DeviceState = {
  sessionToken: null,
  languageCode: null,
  countryCode: null,
  simCountryCode: null,
  countryCallingCode: null,
  carrierName: null,
  appVersion: null,
  appBuild: null,
  os: null,
  osVersion: null,
  advertisingId: null,
  locationEnabled: false,
  location: null,
  locationStatus: 'unknown',
  holidays: null,
  time: 0,
  hasNotch: screen.statusBarHeight > 24,
  statusBarHeight: screen.statusBarHeight,
  statusBarHeightBottomMargin: 8,
  bottomBarHeight: screen.bottomBarHeight,
  tabbarHeight: 49,
  screenWidth: screen.width,
  screenHeight: screen.height,
  pixelWidth: hairline,
  photosBoxGap,
  photosBoxSizes: photosBoxSizes(contentWidth, hairline),
};

/** The phone, the build, the server session and the user's location. */
export const device = createNode({
  state,
  /** The number of the last request. The numbers show which of two responses belongs to the newer request. */
  lastRequest: 0,
  /** The number of the request that the session token came with. */
  tokenRequest: 0,

  async setAppInfo(info: AppInfo): Promise<void> {
    const { version, build, ...deviceInfo } = info;
    const sessionToken = await sessionStore.read();
    const countryCallingCode = countryCodeCallingCodeMappings[info.simCountryCode ?? ''] ?? null;
    this.setState({
      ...deviceInfo,
      sessionToken,
      appVersion: version,
      appBuild: build,
      countryCallingCode,
    });
  },

  countRequest(): number {
    this.lastRequest += 1;
    return this.lastRequest;
  },

  /**
   * Stores the token of a response. A token from an older request is ignored, as it belongs to a session
   * that the app no longer uses.
   */
  async setSessionToken(token: string | null | undefined, fromRequest?: number): Promise<void> {
    const requestNumber = fromRequest ?? this.lastRequest;
    if (!token || requestNumber < this.tokenRequest) return;
    this.tokenRequest = requestNumber;
    await sessionStore.write(token);
    if (requestNumber >= this.tokenRequest) this.setState({ sessionToken: token });
  },

  /** Ends the session on this phone. The next response brings a new token. */
  async dropSessionToken(): Promise<void> {
    this.tokenRequest = this.countRequest();
    this.setState({ sessionToken: '' });
    await sessionStore.remove();
  },

  /** Called when a user is logged in with the current token. Responses to earlier requests no longer replace it. */
  async confirmSessionToken(): Promise<void> {
    this.tokenRequest = this.countRequest();
    if (this.state.sessionToken) await sessionStore.writeAfterLogin(this.state.sessionToken);
  },

  updateLocation(
    showAlerts?: boolean,
    onSuccess?: (location: Coordinate) => void,
    onFailure?: (error: LocationError) => void,
  ): void {
    getCurrentLocation().then(
      ({ location, status }) => {
        actions.log('location:updated', { location, location_status: status });
        this.setState({ locationEnabled: true, location, locationStatus: status });
        onSuccess?.(location);
      },
      (reason: unknown) => {
        const error = reason instanceof LocationError ? reason : new LocationError(0, 'unknown');
        const { code, status } = error;
        actions.log('location:update_failed', { location_status: status, error_code: code });
        this.setState({ locationEnabled: false, location: null, locationStatus: status });
        onFailure?.(error);
        if (showAlerts) showLocationAlert(code);
      },
    );
  },
});

function showLocationAlert(code: number): void {
  const { servicesOff, notAllowed, failed, timeout } = locationErrorCode;
  const alerts: Record<number, [title: string, message: string, openSettings?: () => void]> = {
    [servicesOff]: [
      '위치 서비스가 꺼져 있습니다',
      '누비코를 쾌적하게 사용하려면, 기기의 설정에서 ‘위치 서비스’ 사용을 허용해 주세요.',
      openLocationSettings,
    ],
    [notAllowed]: [
      '현재 위치를 알 수 없습니다',
      '설정 -> 애플리케이션 -> 누비코 -> 권한 -> 위치를 허용하시면, 누비코를 더욱 쾌적하게 사용하실 수 있어요 :D',
      openAppSettings,
    ],
    [failed]: ['위치 정보 에러', '위치 정보를 가져오는데 실패했습니다.'],
    [timeout]: ['위치 정보 에러', '위치 정보를 가져오는데 허용 시간이 초과했습니다.'],
  };
  const alert = alerts[code];
  if (!alert) return;
  const [title, message, openSettings] = alert;
  const buttons = openSettings
    ? [{ text: '닫기' }, { text: '설정', onPress: openSettings }]
    : [{ text: '확인' }];
  showAlert(title, message, buttons, { cancelable: true });
}
