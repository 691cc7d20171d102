import { nodeIndex } from '../../core/nodeIndex';
import { showAlert } from '../../platform/alert';
import { copyText } from '../../platform/clipboard';
import { canOpenLink, openLink } from '../../platform/links';
import { os } from '../../platform/os';
import { settings } from '../../platform/settings';
import { showToast } from '../../platform/toast';
import { koreanMapApps, worldMapLinks } from '../../util/mapAppLinks';
import type { PlaceRecord } from '../../util/records';
import { offerChoices } from './offerChoices';

type MappedPlace = Pick<
  PlaceRecord,
  'eid' | 'countryNid' | 'name' | 'addressText' | 'location' | 'naverId'
>;

const COPY_ADDRESS = '주소 복사';

/** Shows an action sheet of the map and navigation apps that can open the place. */
export function showMapApps(place: MappedPlace | null | undefined): void {
  if (place?.countryNid === 'korea') showKoreanMapApps(place);
  else if (place) showWorldMapApps(place);
}

function showKoreanMapApps(place: MappedPlace): void {
  const apps = koreanMapApps(place, os, settings);
  showMapAppSheet('korean_map_apps', place, {
    ...Object.fromEntries(
      apps.map(({ option, link, missingText }) => [option, () => openMap(link, missingText)]),
    ),
    async [COPY_ADDRESS]() {
      await copyText(place.addressText);
      if (os === 'android') showToast('주소를 복사했습니다.');
    },
  });
}

function showWorldMapApps(place: MappedPlace): void {
  const links = worldMapLinks(place);
  showMapAppSheet('world_map_apps', place, {
    '애플 지도': () => openMap(links.apple, '애플지도 앱을 설치하세요'),
    async '구글 지도'() {
      const hasApp = await canOpenLink(links.googleApp);
      await openMap(hasApp ? links.googleApp : links.googleWeb, '구글지도 앱을 설치하세요');
    },
    [COPY_ADDRESS]: () => copyText(place.addressText),
  });
}

function showMapAppSheet(
  sheet: string,
  place: MappedPlace,
  choices: Record<string, () => Promise<void>>,
) {
  const eventParams = { place_eid: place.eid };
  nodeIndex.actions.log(`action_sheet_displayed:${sheet}`, eventParams);
  offerChoices({
    choices: Object.entries(choices).map(([label, run]) => ({ label, run })),
    event: sheet,
    eventParams,
  });
}

async function openMap(link: string | null, missingText: string): Promise<void> {
  if (link === null) {
    showAlert('', missingText, [{ text: '확인' }], { cancelable: true });
    return;
  }
  try {
    await openLink(link);
  } catch {
    showAlert(missingText, undefined, undefined, { cancelable: true });
  }
}
