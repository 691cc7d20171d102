import { placeIconImages } from '../../img/placeTypePictures';
import { typePages } from '../../subject/typePages';
import {
  attractionPlaceIconNameMappings,
  culturePlaceIconNameMappings,
  eventShopPlaceIconNameMappings,
  neighborhoodPlaceIconNameMappings,
  otherPlaceIconNameMappings,
  placeIconTypeMappings,
  placeTypeExplanations,
  restaurantIconNameMappings,
} from '../../util/placeTypeMappings';

/** Selects the type of a place, in two steps. */
export const SelectPlaceTypePage = typePages({
  sections: [
    { title: '음식점', labels: restaurantIconNameMappings },
    { title: '팝업/편집샵', labels: eventShopPlaceIconNameMappings },
    { title: '문화생활', labels: culturePlaceIconNameMappings },
    { title: '여행/명소', labels: attractionPlaceIconNameMappings },
    { title: '일상/동네', labels: neighborhoodPlaceIconNameMappings },
    { title: '기타', labels: otherPlaceIconNameMappings },
  ],
  pictures: placeIconImages,
  types: placeIconTypeMappings,
  explanations: placeTypeExplanations,
  title: '업종 선택 ',
  typeTitle: '업종',
  customTypePlaceholder: '업종을 입력해 주세요',
  missing: '찾는 업종이 없다면',
  names: {
    icons: 'SelectPlaceTypePage',
    types: 'SelectPlaceSubtypePage',
    customType: 'SelectPlaceSubtypeDirectInputPage',
  },
  events: {
    chosen: 'select_place_type_page:type_selected',
    customType: 'select_place_type_page:direct_input_button_selected',
    customTypeChosen: 'select_place_type_direct_input_page:type_selected',
  },
});
