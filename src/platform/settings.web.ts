import type { Settings } from './settingsTypes';

const sandbox = 'http://127.0.0.1:4000';

export const settings: Settings = {
  servers: {
    api: sandbox,
    search: `${sandbox}/search`,
    analytics: `${sandbox}/analytics`,
    site: sandbox,
  },
  siteDomain: 'nuvico.kr',
  appStoreUrl: 'https://apps.apple.com/kr/app/id0000000000',
  playStoreUrl: 'https://play.google.com/store/apps/details?id=kr.nuvico.app',
  crashReportsAddress: '',
  naverMapClientId: '',
  kakaoScheme: 'kakao0',
};
