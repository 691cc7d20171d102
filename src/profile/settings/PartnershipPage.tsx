/*
 * Shows a settings page with one switch per partner platform and confirms accepted changes in an
 * alert. `makePartnershipPage` gives the shared switches page a loader, starting positions and a
 * callback for accepted values, while the view renders the explanation and hands the same node to
 * `SwitchesSection`.
 */
import { StyleSheet, View } from 'react-native';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { fixFontWeight } from '../../ui/fixFontWeight';
import { Form } from '../../ui/form/Form';
import { showMessageAlert } from '../../ui/popups/messageAlert';
import { table } from '../../ui/styles/table';
import { Text } from '../../ui/Text';
import { makeSwitchesPage } from './makeSwitchesPage';
import type { SwitchesPageNode } from './makeSwitchesPage';
import { loadPartnerSwitches } from './settingsQueries';
import { SwitchesSection } from './SwitchesSection';

/**
 * `as const` keeps the names as literals, from which `Partner` is derived, so a partner added here
 * won't compile until it has an initial value below.
 */
const partners = [
  { name: 'tmapSyncEnabled', label: '티맵', event: 'tmap_sync' },
  { name: 'tablingSyncEnabled', label: '테이블링', event: 'tabling_sync' },
] as const;

type Partner = (typeof partners)[number]['name'];

const DELAY_NOTE =
  '파트너 플랫폼의 데이터 연동 주기에 따라 최종 반영에 최대 1~4주 정도 소요될 수 있습니다.';

export function makePartnershipPage() {
  // Belongs to one page node through the closure. It starts out resolved, so the first alert
  // doesn't wait for anything.
  let lastAlert = Promise.resolve();

  /** Shows one alert after the other. If stacked, they would be read in reverse order. */
  function showChange(name: Partner, isOn: boolean) {
    // The `!` holds because `Partner` is made from the names in this very array.
    const { label } = partners.find(partner => partner.name === name)!;
    const title = `${label} 리뷰 연동이 ${isOn ? '시작' : '중단'}됐습니다`;
    // A link of the chain resolves only when its alert calls `resolve`. If a switch is turned off
    // and on again, the text about the start waits until the one about the stop is closed.
    lastAlert = lastAlert.then(
      () => new Promise(resolve => showMessageAlert(title, DELAY_NOTE, resolve)),
    );
  }

  return makeSwitchesPage<Partner>({
    initialValues: { tmapSyncEnabled: false, tablingSyncEnabled: false },
    load: loadPartnerSwitches,
    onChange: showChange,
  });
}

function PartnershipView({ page }: { page: SwitchesPageNode<Partner> }) {
  const { actions, login, routes } = nodeIndex;
  const name = useNode(login, ({ user }) => user?.name);
  return (
    <Form
      title="파트너 플랫폼 리뷰 연동"
      onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
    >
      <View style={[table.sectionBlock, styles.about]}>
        <Text style={styles.text}>
          현재 누비코는 콘텐츠 제휴 파트너십을 통해, {name}님이 누비코에서 작성하신 국내 식당 리뷰를
          파트너 플랫폼에서도 확인할 수 있도록 제공하고 있습니다.
        </Text>
        <Text style={styles.text}>
          리뷰 연동을 원하지 않으시면, 아래 설정에서 언제든지 해제하실 수 있습니다.
        </Text>
        <Text style={styles.text}>
          단, 리뷰 연동을 해제하실 경우, 동네담솔 등 누비코의 다양한 이벤트 및 프로모션 프로그램에
          참여하거나 대상자로 선정될 수 있는 기회가 제한될 수 있습니다. 이 점 양해 부탁드립니다.
        </Text>
      </View>
      <SwitchesSection page={page} title="데이터 연동" switches={partners} />
    </Form>
  );
}

/** Explains where the service's partners show reviews, and lets the viewer opt out. */
export const PartnershipPage = definePage('PartnershipPage', makePartnershipPage, PartnershipView);

const styles = StyleSheet.create({
  about: { gap: 20, padding: 20, borderTopWidth: 0, borderBottomWidth: 0 },
  text: { ...fixFontWeight('400'), fontSize: 16, lineHeight: 22, color: '#000' },
});
