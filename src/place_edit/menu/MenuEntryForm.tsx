import type { ReactNode } from 'react';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { FieldRow } from '../../ui/form/FieldRow';
import { Form } from '../../ui/form/Form';
import { LinkRow } from '../../ui/form/LinkRow';
import { Section } from '../../ui/form/Section';
import { priceTypeLabels } from './makeMenuEntryForm';
import type { makeMenuEntryForm } from './makeMenuEntryForm';

const priceFields = {
  single: [{ field: 'price', title: '금액' }],
  range: [
    { field: 'fromPrice', title: '최소금액' },
    { field: 'toPrice', title: '최대금액' },
  ],
  varying: [],
} as const;

/**
 * The height of the button below the price, with its margins. It must stay visible, as the number pad on
 * iPhones has no return key.
 */
const BUTTON_HEIGHT = 120;

interface Props {
  page: ReturnType<typeof makeMenuEntryForm>;
  title: string;
  /** Shown below the fields. */
  children: ReactNode;
}

export function MenuEntryForm({ page, title, children }: Props) {
  const fields = useNode(page);
  const { actions, routes } = nodeIndex;
  const prices = priceFields[fields.priceType];
  return (
    <Form
      title={title}
      onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
      roomBelow={BUTTON_HEIGHT}
    >
      <Section title="메뉴명">
        <FieldRow
          aria-label="메뉴명"
          value={fields.name}
          onChangeText={name => page.setState({ name })}
          maxLength={30}
          autoFocus
          {...(prices.length > 0 && { submitBehavior: 'submit', returnKeyType: 'next' })}
          onSubmitEditing={page.enterPrice}
        />
      </Section>
      <Section title="가격종류">
        <LinkRow
          text={priceTypeLabels[fields.priceType]}
          sign="navigation/more_down"
          onPress={page.showSelectPriceType}
        />
      </Section>
      {prices.map(({ field, title: label }, index) => (
        <Section key={field} title={label}>
          <FieldRow
            {...(index === 0 && { ref: page.firstPrice })}
            aria-label={label}
            unit="원"
            value={fields[field]}
            onChangeText={text => page.setState({ [field]: text })}
            keyboardType="number-pad"
          />
        </Section>
      ))}
      {children}
    </Form>
  );
}
