/** All addresses come without a closing slash and may hold a path. */
export type Settings = {
  servers: { api: string; search: string; analytics: string; site: string };
  /** The domain whose links open the app. */
  siteDomain: string;
  appStoreUrl: string;
  playStoreUrl: string;
  /** Where crashes are reported; empty for nowhere. */
  crashReportsAddress: string;
  naverMapClientId: string;
  /** "kakao" and the key of the service's Kakao app. */
  kakaoScheme: string;
};
