/*
 * Lays out the form rows for a place and keeps no state of its own. Values come in through
 * `fields`. Text typed into the detailed type, phone and URL inputs goes straight back through
 * `update`, while the rows for name, type and address only call a callback, so those values change
 * elsewhere. The name row shows either translations or the name in another script, depending on
 * the languages of the country and the phone.
 */
import { StyleSheet, View } from 'react-native';
import { placeIconImages } from '../../img/placeTypePictures';
import { FieldRow } from '../../ui/form/FieldRow';
import { LinkRow } from '../../ui/form/LinkRow';
import { Section } from '../../ui/form/Section';
import { PhoneNumberInput } from '../../ui/PhoneNumberInput';
import { table } from '../../ui/styles/table';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { floorText, formatAddressWithSpaceName } from '../../util/addressTexts';
import { isAbroad, languagesIn } from './languages';
import { translationsText } from './nameTexts';
import type { PlaceFields } from './placeFields';

interface Props {
  countryNid: string;
  fields: PlaceFields;
  /**
   * Each input sends an object with just its own key, so the receiver has to merge it into the
   * other fields.
   */
  update: (change: Partial<PlaceFields>) => void;
  /** Marks the name as required, as a new place may not have one yet. */
  isNew?: boolean;
  /**
   * Ready to display. The view does not read `fields.type` itself.
   */
  typeText: string;
  chooseName: () => void;
  chooseType: () => void;
  chooseAddress: () => void;
}

/** The fields for adding or editing a place. */
export function PlaceFieldsView(props: Props) {
  const { countryNid, fields, update, isNew = false, typeText } = props;
  const { icon, subtype, addressText, space, spaceName, number, phoneNumber, snsUrl } = fields;
  // Without a building, `spaceName` is ignored. The row below joins the address, floor and number
  // with spaces and drops empty parts first, so a missing floor leaves no double space.
  const address = space
    ? formatAddressWithSpaceName(countryNid, addressText, spaceName)
    : addressText;
  return (
    <>
      <Section title="이름" isMandatory={isNew}>
        <LinkRow
          text={<Names countryNid={countryNid} fields={fields} />}
          isWhole
          onPress={props.chooseName}
        />
      </Section>
      <Section title="업종">
        <LinkRow icon={placeIconImages[icon]} text={typeText} onPress={props.chooseType} />
      </Section>
      <Section title="상세업종">
        <FieldRow
          value={subtype}
          onChangeText={text => update({ subtype: text })}
          placeholder="상세업종"
        />
      </Section>
      <Section title="주소정보">
        <LinkRow
          text={[address, floorText(fields), number].filter(Boolean).join(' ')}
          onPress={props.chooseAddress}
        />
      </Section>
      <Section title="연락처">
        <View style={[table.rowContainer, styles.phoneRow]}>
          <PhoneNumberInput
            countryNid={countryNid}
            defaultValue={phoneNumber}
            onChangeText={text => update({ phoneNumber: text })}
            placeholder="전화번호"
            style={styles.phoneNumber}
          />
        </View>
        <FieldRow
          value={snsUrl}
          onChangeText={text => update({ snsUrl: text })}
          placeholder="SNS/홈페이지 주소"
          autoCapitalize="none"
          keyboardType="url"
        />
      </Section>
    </>
  );
}

/** The name of a place, with its translations or its name in another script. */
function Names({ countryNid, fields }: Pick<Props, 'countryNid' | 'fields'>) {
  const { name, branch, altName } = fields;
  const languages = languagesIn(countryNid);
  // For a Japanese place name and a Korean phone, this can be "멘야 / Menya (Marunouchi)". If both
  // languages are equal, or both undefined, the place does not count as abroad and `altName` is
  // shown. An empty result adds no second line.
  const others = isAbroad(languages) ? translationsText(languages, fields) : altName;
  return (
    <>
      {name || <Text style={styles.missing}>장소 이름</Text>}
      {branch !== '' && ` (${branch})`}
      {others !== '' && <Text style={table.columnSecondaryText}>{`\n${others}`}</Text>}
    </>
  );
}

/**
 * The phone row gives up its vertical padding and the input takes it over, so a tap near the edge
 * of the row still lands in the input.
 */
const styles = StyleSheet.create({
  missing: { color: color.gray500 },
  phoneRow: { paddingVertical: 0 },
  phoneNumber: { ...typography.body, flex: 1, paddingVertical: 20, paddingHorizontal: 0 },
});
