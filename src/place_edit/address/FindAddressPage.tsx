/*
 * Finds an address by text within one country and opens the map page for it, where the building or
 * location is picked. The caller's callbacks travel through this page untouched and are called
 * from there on. The country is either fixed by the caller or starts from a default kept in the
 * map node, which a new choice updates.
 */
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { LinkRow } from '../../ui/form/LinkRow';
import { showMessageAlert } from '../../ui/popups/messageAlert';
import { findAddresses } from './addressQueries';
import type { FoundAddressRecord } from './addressQueries';
import { LookUpView, makeLookUp } from './LookUpView';
import { SelectSpaceOrLocationByAddressOnMapPage } from './SelectSpaceOrLocationByAddressOnMapPage';
import type { SpotCallbacks } from './SelectSpaceOrLocationByAddressOnMapPage';

interface Props extends SpotCallbacks {
  /** The country of a place that moves, which cannot be changed. */
  countryNid?: string;
}

/**
 * `callbacks` collects the props other than the country, ready to be passed on in `choose`.
 */
function makeFindAddressPage({ countryNid: fixedCountry, ...callbacks }: Props) {
  const { actions, map, routes } = nodeIndex;
  // Read once when the page is made; later changes of country live in the state of `lookUp`.
  const countryNid = fixedCountry ?? map.state.lookUpAddressDefaultCountryNid;
  return createNode({
    state: {},
    lookUp: makeLookUp({ text: '', countryNid }, async (query, country) => {
      // If the request fails, the event is skipped and the error goes on to the code that
      // `makeLookUp` runs.
      const found = await findAddresses(country, query);
      const eventParams = { addresses_count: found.length, country_nid: country, query };
      actions.log('data_loaded:search_address', eventParams);
      return found;
    }),
    componentDidMount() {
      actions.log('page_loaded', { country_nid: countryNid });
    },

    chooseCountry() {
      // A fixed country gets an explanation instead of the country list.
      if (fixedCountry !== undefined) {
        showMessageAlert('', '주소 변경시 국가는 변경할 수 없습니다.');
        return;
      }
      // The first argument is a filter on countries; here it lets all of them through.
      this.lookUp.chooseCountry(
        () => true,
        chosen => {
          // The typed text belonged to the previous country, so it is cleared. The choice then
          // becomes the default for the next search without a fixed country.
          this.lookUp.textChanged('');
          map.setLookUpAddressDefaultCountryNid(chosen);
        },
      );
    },
    choose(address: FoundAddressRecord) {
      // Logs the country from the search state, since it may differ from the one the page opened
      // with.
      actions.log('address_selected', { address, country_nid: this.lookUp.state.countryNid });
      const props = { ...callbacks, address };
      routes.rootRoute(SelectSpaceOrLocationByAddressOnMapPage, 'PushFromRight', props);
    },
  });
}

function FindAddressView({ page }: { page: ReturnType<typeof makeFindAddressPage> }) {
  const { actions, routes } = nodeIndex;
  return (
    <LookUpView
      lookUp={page.lookUp}
      title="주소로 찾기"
      placeHolder="도로명 또는 지번주소를 입력하세요."
      nothingFound="검색 결과가 없습니다. 주소를 정확히 확인해주세요."
      back={() => actions.do(routes.rootBack, 'button_pressed:back')}
      chooseCountry={page.chooseCountry}
    >
      {address => (
        <LinkRow text={address.text} isWhole sign={null} onPress={() => page.choose(address)} />
      )}
    </LookUpView>
  );
}

/** Searches for an address and its buildings. */
export const FindAddressPage = definePage('FindAddressPage', makeFindAddressPage, FindAddressView);
