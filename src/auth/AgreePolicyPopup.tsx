import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Button } from '../ui/Button';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { ScrollView } from '../ui/lists/ScrollView';
import { hairline } from '../ui/measures';
import { BottomSheet, useCloseOnce } from '../ui/popups/BottomSheet';
import { modal } from '../ui/styles/modal';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  /** Called once, after the user has agreed to everything. */
  submit: () => unknown;
  close: () => void;
}

interface Policy {
  label: string;
  /** The path on the service's web site. */
  path: string;
  event: string;
}

const policies: Policy[] = [
  { label: '누비코 이용약관', path: 'terms', event: 'policy_terms' },
  { label: '개인정보 수집 및 이용', path: 'privacy_summary', event: 'policy_privacy' },
  {
    label: '개인정보 3자 제공',
    path: 'privacy_3rd_parties_summary',
    event: 'policy_privacy_3rd_parties',
  },
  { label: '위치정보 수집 및 이용', path: 'location', event: 'policy_location' },
];

/** Asks a new user to agree to the four required policies. */
export function AgreePolicyPopup({ submit, close }: Props) {
  const [agreed, setAgreed] = useState<Policy[]>([]);
  const closeOnce = useCloseOnce(close);
  const isComplete = agreed.length === policies.length;

  function toggle(policy: Policy) {
    const others = agreed.filter(other => other !== policy);
    setAgreed(others.length < agreed.length ? others : [...agreed, policy]);
  }

  return (
    <BottomSheet close={() => closeOnce()}>
      <View style={[modal.sheet, styles.sheet]}>
        <Text role="heading" style={styles.title}>
          서비스 이용 전, 약관 동의가 필요해요
        </Text>
        {/* With a large font the button would otherwise be pushed off the screen. */}
        <ScrollView alwaysBounceVertical={false}>
          <Touchable
            role="checkbox"
            aria-checked={isComplete}
            style={styles.row}
            onPress={() => setAgreed(isComplete ? [] : policies)}
          >
            <View style={[styles.circle, isComplete && styles.fullCircle]}>
              {isComplete && <Icon name="action/check" size={18} color={color.background} />}
            </View>
            <Text style={[styles.label, fixFontWeight('700')]}>모두 동의</Text>
          </Touchable>
          <View style={styles.rule} />
          {policies.map(policy => (
            <PolicyRow
              key={policy.path}
              policy={policy}
              isAgreed={agreed.includes(policy)}
              toggle={() => toggle(policy)}
            />
          ))}
        </ScrollView>
        <Button
          text="동의하기"
          enabled={isComplete}
          style={styles.button}
          onPress={() => closeOnce(submit)}
        />
      </View>
    </BottomSheet>
  );
}

interface RowProps {
  policy: Policy;
  isAgreed: boolean;
  toggle: () => void;
}

function PolicyRow({ policy: { label, path, event }, isAgreed, toggle }: RowProps) {
  const { actions, routes } = nodeIndex;
  const showPolicy = () => routes.showSitePage(`/policy/${path}`);
  return (
    <View style={styles.policy}>
      <Touchable
        role="checkbox"
        aria-checked={isAgreed}
        style={[styles.row, styles.agreement]}
        onPress={toggle}
      >
        <View style={styles.check}>
          <Icon name="action/check" size={22} color={isAgreed ? color.orange500 : color.gray400} />
        </View>
        <Text style={styles.label}>[필수] {label}</Text>
      </Touchable>
      <Touchable
        aria-label={`${label} 보기`}
        style={styles.link}
        onPress={() => actions.do(showPolicy, `link_clicked:${event}`)}
      >
        <Icon name="navigation/more_right" size={24} color={color.gray500} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, paddingTop: size.cardVerticalPadding, borderTopWidth: 0 },
  title: { ...typography.titlePrimary, marginBottom: 8 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  label: { ...typography.body, flex: 1 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    marginRight: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: color.gray400,
  },
  fullCircle: { borderColor: color.orange500, backgroundColor: color.orange500 },
  check: { alignItems: 'center', width: 24, marginRight: 12 },
  rule: { height: hairline, marginVertical: 4, backgroundColor: color.gray400 },
  policy: { flexDirection: 'row', alignItems: 'center' },
  agreement: { flex: 1 },
  link: { alignItems: 'flex-end', justifyContent: 'center', width: 48, height: 48 },
  button: { marginTop: 12 },
});
