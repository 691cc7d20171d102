import { webAddress } from './webAddress';

test.each([
  ['https://nuvico.kr/a', 'https://nuvico.kr/a'],
  ['HTTP://nuvico.kr', 'HTTP://nuvico.kr'],
  ['nuvico.kr/a?b=c:d', 'https://nuvico.kr/a?b=c:d'],
  [' nuvico.kr:8080/a', 'https://nuvico.kr:8080/a'],
  ['//nuvico.kr', 'https://nuvico.kr'],
  ['[지도]\n담솔\nhttps://nuvico.kr/a', 'https://nuvico.kr/a'],
  ['tel:0212345678', null],
  ['JavaScript:alert(1)', null],
  ['file:///etc/hosts', null],
  ['kr.other.app://open', null],
  ['', null],
])('%j opens %j', (url, address) => {
  expect(webAddress(url)).toBe(address);
});
