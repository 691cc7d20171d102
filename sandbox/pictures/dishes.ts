/*
 * Finds a fitting picture for a dish from the words in its name. drawDish walks the pattern table
 * from the top, picks one picture from the first row that matches, and passes the size and the
 * same random source on to either the table drawing or the close-up. Names that match no row get a
 * picture from the meals.
 */
import type { Random } from '../data/random';
import { drawCloseUp, type CloseUpName } from './closeUp';
import { meals } from './meals';
import type { Scene } from './paint';
import { dishes, drawTable, type DishName } from './table';

/**
 * The pattern table is typed with this union, so a misspelled picture name there fails to compile.
 */
type Picture = DishName | CloseUpName;

/** The pictures for a dish, by words in its name. The first match counts. */
const picturesByName: [words: RegExp, pictures: Picture[]][] = [
  [/빙수/, ['beanIce', 'fruitIce']],
  [/아이스크림|젤라또|콘$|아포가토/, ['iceCream']],
  [/밀크티|버블티|흑당/, ['pearlTea']],
  [/라떼|플랫화이트|아인슈페너|카푸치노/, ['latte', 'icedLatte']],
  [/커피|아메리카노|에스프레소|콜드브루|원두/, ['coffee', 'icedCoffee']],
  [/맥주|에일|IPA|스타우트|라거|칭따오|샘플러/i, ['beer']],
  [/와인/, ['wine']],
  [/막걸리|소주|도쿠리|사케|약주|매화주|감국주/, ['riceWine']],
  [/하이볼|칵테일|위스키/, ['highball']],
  [/주스|에이드|라씨|스파클|사이다|콜라/, ['juice']],
  [/쌍화차|대추차|말차|수정과|홍차|녹차|차$/, ['tea']],
  [/요거트|요구르트/, ['yogurt']],
  [/우유|셰이크/, ['milk']],
  [/베이글/, ['bagels']],
  [/크루아상/, ['croissants']],
  [/소금빵/, ['saltBread']],
  [/깜빠뉴|치아바타|바게트/, ['loaf']],
  [/샌드위치|샌드|반미|토스트/, ['sandwich']],
  [/케이크|티라미수|몽블랑/, ['cake']],
  [/타르트|파이/, ['tart']],
  [/푸딩|브륄레/, ['custard']],
  [/도넛|도너츠/, ['doughnuts']],
  [/와플/, ['waffle']],
  [/쿠키|까눌레|마들렌|파운드|과자/, ['cookies']],
  [/인절미|떡$|붕어빵|단팥/, ['riceSweets']],
  [/식빵|빵/, ['toast', 'loaf']],
  [/떡볶이/, ['riceCakes']],
  [/김밥|후토마키/, ['kimbap']],
  [/주먹밥/, ['riceBalls']],
  [/도시락/, ['lunchBox']],
  [/짜장/, ['blackBeanNoodles']],
  [/짬뽕|마라|똠얌|해물라면|육개장|매운탕/, ['spicySoup']],
  [/라멘|라면|소바/, ['ramen']],
  [/냉면|막국수|물회/, ['coldNoodles']],
  [/쌀국수|분짜|팟타이|온면/, ['riceNoodles']],
  [/칼국수|수제비|우동|만둣국/, ['knifeNoodles']],
  [/만두|교자|딤섬/, ['dumplings']],
  [/피자|마르게리타|디아볼라|콰트로/, ['pizza']],
  [/크림.*파스타|뇨끼|알리오|봉골레/, ['creamPasta']],
  [/파스타|라구|라자냐|탈리아텔레|샥슈카/, ['tomatoPasta']],
  [/버거/, ['burger']],
  [/감자튀김|피시앤칩스/, ['fries']],
  [/타코|나초/, ['taco']],
  [/부리토/, ['sandwich']],
  [/샐러드|포케|쌈/, ['saladBowl']],
  [/카츠|돈까스|카레돈/, ['cutlet']],
  [/커리|카레/, ['curry']],
  [/치킨|통닭|가라아게|탕수육|꿔바로우|유린기|강정|튀김/, ['friedChicken']],
  [/전$|파전|육전|모둠전/, ['pancake']],
  [/스테이크|양갈비|티본/, ['steak']],
  [/삼겹|목살|항정|등심|안심|곱창|대창|제육|불고기|구이|갈비/, ['grill']],
  [/초밥|스시|오마카세/, ['sushi']],
  [/회|사시미/, ['rawFish']],
  [/석화|굴/, ['oysters']],
  [/조개|가리비|홍합/, ['spicySoup', 'knifeNoodles']],
  [/꼬치|어묵/, ['skewers']],
  [/비빔밥|덮밥|백반|정식/, ['mixedRice']],
  [/볶음밥/, ['friedRice']],
  [/된장|청국장|비지/, ['beanStew']],
  [/찌개|전골|해장|김치/, ['redStew']],
  [/국밥|순대|곰탕|탕|국$|수육/, ['clearSoup']],
  [/책|영화|사전/, ['books']],
  [/죽|수프|스프|설기/, ['porridge']],
  [/에그|계란|달걀|메추리/, ['eggs']],
  [/감바스|문어/, ['garlicShrimp']],
  [/치즈|하몽/, ['cheeseBoard']],
  [/코스|콩피/, ['steak']],
  [/\d+g$/, ['coffee']],
  [/기름|간장|고추장|쌈장|청$|가루|천일염|육수|즙|홍삼|환$/, ['jar']],
  [/땅콩|견과|한줌|알알이|바$|칩|링크|조각/, ['cookies']],
  [/솥|주걱|드리퍼|면기/, ['gift', 'plant']],
  [/과일|사과|감귤|참외|무화과/, ['fruit']],
];

/**
 * The fallback choices. The cast relies on the keys of meals also being dish names, since the
 * compiler doesn't check that here.
 */
const usual = Object.keys(meals) as DishName[];

export function drawDish(dish: string, random: Random, width: number, height: number): Scene {
  // Specific patterns must stand above general ones. '해물라면' stops at the spicySoup row and never
  // reaches the ramen row further down, though '라면' would match there too. None of the patterns
  // has the g flag, so test keeps no position from one call to the next.
  const picture = random.pick(picturesByName.find(([words]) => words.test(dish))?.[1] ?? usual);
  // A name found in dishes goes to the table; the rest must be a key of the close-ups, which the
  // cast takes for granted.
  return picture in dishes
    ? drawTable(picture as DishName, random, width, height)
    : drawCloseUp(picture as CloseUpName, random, width, height);
}
