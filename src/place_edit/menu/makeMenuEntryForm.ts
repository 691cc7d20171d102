import { createRef } from 'react';
import type { TextInput } from 'react-native';
import { createNode } from '../../core/createNode';
import { afterPopup } from '../../core/modalNode';
import { nodeIndex } from '../../core/nodeIndex';
import { dismissKeyboard, openKeyboard } from '../../platform/keyboard';
import { SelectModal } from '../../ui/popups/SelectModal';
import type { PriceType } from '../../util/apiTypes';
import type { MenuEntry } from '../../util/records';

export const priceTypeLabels: Record<PriceType, string> = {
  single: '단일가격',
  range: '구간가격',
  varying: '변동',
};

/** The text in the fields. An empty price means that there is none. */
type Fields = Record<keyof MenuEntry, string> & { priceType: PriceType };

const noPrices = { price: '', fromPrice: '', toPrice: '' };
const priceText = (price: number) => (price === 0 ? '' : String(price));
function priceOf(text: string): number {
  const price = Number.parseInt(text.replaceAll(',', ''), 10);
  return Number.isNaN(price) ? 0 : price;
}

/** The form for a dish. `save` is called when the page closes in any way. */
export function makeMenuEntryForm(entry: MenuEntry, save?: (entry: MenuEntry) => void) {
  const { actions, modal } = nodeIndex;
  const { name, priceType, price, fromPrice, toPrice } = entry;
  const state: Fields = {
    name,
    priceType,
    price: priceText(price),
    fromPrice: priceText(fromPrice),
    toPrice: priceText(toPrice),
  };
  return createNode({
    state,
    firstPrice: createRef<TextInput>(),
    componentDidMount() {
      actions.log('page_loaded');
    },
    saveWithBack() {
      save?.(this.entry());
    },
    entry(): MenuEntry {
      const fields = this.state;
      return {
        name: fields.name,
        priceType: fields.priceType,
        price: priceOf(fields.price),
        fromPrice: priceOf(fields.fromPrice),
        toPrice: priceOf(fields.toPrice),
      };
    },

    showSelectPriceType() {
      dismissKeyboard();
      modal.openModalWithComponent(SelectModal<PriceType>, {
        title: '가격종류',
        selected: this.state.priceType,
        options: (['single', 'range', 'varying'] as const).map(value => ({
          value,
          label: priceTypeLabels[value],
        })),
        select: this.updatePriceType,
      });
    },
    updatePriceType(chosen: PriceType) {
      this.setState({ priceType: chosen, ...noPrices });
      afterPopup(this.enterPrice);
    },
    enterPrice() {
      openKeyboard(this.firstPrice.current);
    },
  });
}
