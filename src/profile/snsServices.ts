import type { IconName } from '../img/icons';
import type { SnsType } from '../util/apiTypes';
import { encoded } from '../util/webAddress';

interface SnsService {
  label: string;
  hint: string;
  icon: IconName;
  address: (snsLogin: string) => string;
}

/** Many write their id as others mention it, "@one_bowl". Instagram has no page of that name. */
const pathOf = (snsLogin: string) => encoded(snsLogin.replace(/^@/, ''));

/** Where else one can read a user. */
export const snsServices: Partial<Record<SnsType, SnsService>> = {
  instagram: {
    label: '인스타그램',
    hint: '인스타그램 계정 ID를 입력하세요',
    icon: 'attribute/instagram_stroke',
    address: snsLogin => `https://www.instagram.com/${pathOf(snsLogin)}/`,
  },
  twitter: {
    label: '트위터',
    hint: '트위터 계정 ID를 입력하세요',
    icon: 'attribute/twitter_stroke',
    address: snsLogin => `https://twitter.com/${pathOf(snsLogin)}`,
  },
  naver_blog: {
    label: '네이버 블로그',
    hint: '네이버 블로그 ID를 입력하세요',
    icon: 'attribute/naver_stroke',
    address: snsLogin => `https://blog.naver.com/${pathOf(snsLogin)}`,
  },
};

/** Stands for the type "none". */
export const NO_SNS = '미입력';
