/*
 * Draws the item form without keeping any state: each edit goes back through `update`, and the new
 * value returns through `fields`. Type and maker are not typed here; their rows call `chooseType`
 * and `chooseMaker`. Text is passed on exactly as typed, with no trimming and no check of the URL.
 */
import { itemIconImages } from '../img/itemTypePictures';
import { FieldRow } from '../ui/form/FieldRow';
import { LinkRow } from '../ui/form/LinkRow';
import { Section } from '../ui/form/Section';
import type { ItemFields } from './itemFields';

interface Props {
  fields: ItemFields;
  /**
   * Has to merge the change into the fields: typing a name sends `{ name: text }` alone, so using
   * it as the whole form would lose the other values.
   */
  update: (change: Partial<ItemFields>) => void;
  typeLabel: string;
  chooseType: () => void;
  chooseMaker: () => void;
  /** Focuses the name. */
  autoFocus?: boolean;
}

/** The fields for adding or editing an item. */
export function ItemFieldsView(props: Props) {
  const { fields, update, typeLabel, chooseType, chooseMaker, autoFocus = false } = props;
  const { name, altName, icon, type, maker, url } = fields;
  return (
    <>
      <Section title="이름">
        <FieldRow
          label="상품명"
          isMandatory
          value={name}
          onChangeText={text => update({ name: text })}
          placeholder="상품 이름을 적어주세요."
          autoFocus={autoFocus}
        />
        <FieldRow
          label="원어명"
          value={altName}
          onChangeText={text => update({ altName: text })}
          placeholder="외국어로 된 이름이 있다면 적어주세요."
        />
      </Section>
      <Section title="기본정보">
        <LinkRow label={typeLabel} icon={itemIconImages[icon]} text={type} onPress={chooseType} />
        <LinkRow
          label="메이커"
          text={maker?.name ?? '미지정'}
          isEmpty={!maker}
          onPress={chooseMaker}
        />
        <FieldRow
          label="URL"
          value={url}
          onChangeText={text => update({ url: text })}
          placeholder="상품 관련 URL이 있다면 적어주세요."
          autoCapitalize="none"
          keyboardType="url"
        />
      </Section>
    </>
  );
}
