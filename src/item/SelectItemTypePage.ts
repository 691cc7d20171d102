import { itemIconImages } from '../img/itemTypePictures';
import { typePages } from '../subject/typePages';
import { itemIconNameMappings, itemIconTypeMappings } from '../util/itemTypeMappings';

/** Chooses the type of an item, in two steps. */
export const SelectItemTypePage = typePages({
  sections: [{ labels: itemIconNameMappings }],
  pictures: itemIconImages,
  types: itemIconTypeMappings,
  title: '타입 선택 ',
  typeTitle: '상세 타입',
  missing: '찾는 타입이 없다면',
  names: {
    icons: 'SelectItemTypePage',
    types: 'SelectItemSubtypePage',
    customType: 'SelectItemSubtypeDirectInputPage',
  },
});
