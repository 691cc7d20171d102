import type { ExpoConfig } from 'expo/config';

const sandbox = 'http://127.0.0.1:4000';

const config: ExpoConfig = {
  name: '누비코',
  slug: 'nuvico',
  scheme: 'nuvik',
  version: '1.0.0',
  platforms: ['ios', 'android', 'web'],
  orientation: 'portrait',
  web: { bundler: 'metro', output: 'single' },
  ios: { bundleIdentifier: 'kr.nuvico.app' },
  android: { package: 'kr.nuvico.app' },
  extra: {
    settings: {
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
    },
  },
};

export default config;
