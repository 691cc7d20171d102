import type { IconName } from '../img/icons';
import type { SnsType } from '../util/apiTypes';
import { encoded } from '../util/webAddress';

interface SnsService {
  label: string;
  hint: string;
  icon: IconName;
  url: (snsLogin: string) => string;
}

/** Many users enter their id with "@", as in "@one_bowl". Instagram does not find such a page. */
const pathOf = (snsLogin: string) => encoded(snsLogin.replace(/^@/, ''));

/** The services that a profile can link to. */
export const snsServices: Partial<Record<SnsType, SnsService>> = {
  instagram: {
    label: '인스타그램',
    hint: '인스타그램 계정 ID를 입력하세요',
    icon: 'attribute/instagram_stroke',
    url: snsLogin => `https://www.instagram.com/${pathOf(snsLogin)}/`,
  },
  twitter: {
    label: '트위터',
    hint: '트위터 계정 ID를 입력하세요',
    icon: 'attribute/twitter_stroke',
    url: snsLogin => `https://twitter.com/${pathOf(snsLogin)}`,
  },
  naver_blog: {
    label: '네이버 블로그',
    hint: '네이버 블로그 ID를 입력하세요',
    icon: 'attribute/naver_stroke',
    url: snsLogin => `https://blog.naver.com/${pathOf(snsLogin)}`,
  },
};

/** Shown for the type "none". */
export const NO_SNS = '미입력';
