const style = `
  :root { color-scheme: light; }
  * { box-sizing: border-box; }
  body { margin: 0; background: #f6f5f3; color: #26231f; font: 15px/1.5 Pretendard, -apple-system, 'Apple SD Gothic Neo', 'Noto Sans CJK KR', 'Malgun Gothic', sans-serif; word-break: keep-all; }
  main { max-width: 1080px; margin: 0 auto; padding: 32px 20px 64px; }
  h1 { margin: 0; font-size: 26px; letter-spacing: -0.02em; }
  h2 { margin: 0 0 4px; font-size: 17px; }
  p { margin: 0 0 12px; color: #6f6a63; }
  a { color: #d4570a; }
  .cards { columns: 2 440px; column-gap: 16px; margin-top: 24px; }
  section { break-inside: avoid; margin-bottom: 16px; background: #fff; border-radius: 16px; padding: 20px; box-shadow: 0 1px 2px rgb(0 0 0 / 6%); }
  ul { list-style: none; margin: 0; padding: 0; }
  li { display: flex; align-items: center; gap: 12px; padding: 10px 0; border-top: 1px solid #eeebe6; }
  li > div { flex: 1; min-width: 0; }
  small { display: block; color: #8a847b; font-size: 13px; }
  .number { font: 600 22px/1.2 ui-monospace, Menlo, monospace; letter-spacing: 0.08em; color: #d4570a; }
  .empty { color: #a19a90; padding: 10px 0; border-top: 1px solid #eeebe6; }
  button { font: inherit; font-weight: 600; border: 0; border-radius: 10px; padding: 8px 12px; background: #f1eee9; color: #26231f; cursor: pointer; white-space: nowrap; }
  button:hover { background: #e8e3db; }
  button.main { background: #ff7b27; color: #fff; }
  button:focus-visible, input:focus-visible, select:focus-visible { outline: 2px solid #ff7b27; outline-offset: 2px; }
  label { display: flex; align-items: center; gap: 10px; padding: 8px 0; }
  label span { flex: 1; }
  input[type=checkbox] { width: 20px; height: 20px; accent-color: #ff7b27; }
  input[type=text], select { font: inherit; padding: 8px 10px; border: 1px solid #d9d4cc; border-radius: 10px; background: #fff; min-width: 0; }
  form { display: grid; grid-template-columns: auto 1fr; gap: 8px; margin-top: 8px; }
  form button { grid-column: 1 / -1; justify-self: end; }
`;

const script = `
  const $ = id => document.getElementById(id);
  const post = (name, value) => fetch('/sandbox/' + name, { method: 'POST', body: JSON.stringify(value ?? {}) }).then(refresh);
  const element = (tag, text, className) => Object.assign(document.createElement(tag), { textContent: text, className: className ?? '' });
  const phone = number => number.replace(/^(\\d{3})(\\d{4})(\\d{4})$/, '$1-$2-$3');

  function row(title, detail, action, press) {
    const item = document.createElement('li');
    const text = document.createElement('div');
    text.append(title, element('small', detail));
    item.append(text);
    if (action) {
      const button = element('button', action);
      button.addEventListener('click', press);
      item.append(button);
    }
    return item;
  }
  function fill(id, rows, empty) {
    $(id).replaceChildren(...(rows.length > 0 ? rows : [element('div', empty, 'empty')]));
  }

  const purposes = { login: '로그인', signup: '가입', password: '비밀번호 재설정', mobile: '번호 변경', quit: '탈퇴' };
  let shown = '';
  async function refresh() {
    const text = await (await fetch('/sandbox/state')).text();
    if (text === shown) return;
    shown = text;
    const { messages, testUsers, loggedIn, trouble, phones, examples } = JSON.parse(text);
    fill('messages', messages.map(({ number, text, purpose, mobileNumber, sentAt, used, expired }) =>
      row(element('span', number, 'number'), purposes[purpose] + ' · ' + phone(mobileNumber) + ' · ' + new Date(sentAt).toLocaleTimeString('ko') + (used ? ' · 사용함' : expired ? ' · 만료됨' : ''),
        '문자로 보내기', () => post('sendToPhone', { kind: 'sms', text }))), '아직 보낸 인증번호가 없습니다.');
    fill('users', testUsers.map(({ eid, name, login, mobileNumber, about, active, pinsCount }) =>
      row(element('b', phone(mobileNumber) + '  ' + name), '@' + login + ' · ' + about + ' · 핀\u00a0' + pinsCount.toLocaleString('ko') + '개',
        active && pinsCount < 20000 ? '핀 2만 개로' : null, () => post('pinPlaces', { userEid: eid }))), '');
    fill('loggedIn', loggedIn.map(({ eid, name, login }) =>
      row(element('b', name), '@' + login, '로그인 끝내기', () => post('endLogins', { userEid: eid }))), '로그인한 사용자가 없습니다.');
    fill('examples', examples.map(({ path, name, about }) =>
      row(element('b', name), about + ' · ' + path, '열기', () => post('sendToPhone', { kind: 'link', url: 'https://nuvico.kr' + path }))), '');
    $('phones').textContent = phones > 0 ? '연결된 미리보기 ' + phones + '개' : '연결된 미리보기가 없습니다. 앱을 먼저 열어 주세요.';
    for (const input of document.querySelectorAll('[data-trouble]')) {
      const value = trouble[input.dataset.trouble];
      if (document.activeElement === input && input.type === 'text') continue;
      if (input.type === 'checkbox') input.checked = Boolean(value);
      else input.value = value;
    }
  }
  for (const input of document.querySelectorAll('[data-trouble]')) {
    input.addEventListener('change', () => {
      const value = input.type !== 'checkbox' ? input.value : input.dataset.on ? (input.checked ? Number(input.dataset.on) : 0) : input.checked;
      void post('setTrouble', { [input.dataset.trouble]: value });
    });
  }
  for (const button of document.querySelectorAll('[data-press]')) {
    button.addEventListener('click', () => post(button.dataset.press, { count: Number(button.value) }));
  }
  $('push').addEventListener('submit', event => {
    event.preventDefault();
    const { kind, text } = Object.fromEntries(new FormData(event.target));
    void post('sendToPhone', kind === 'sms' ? { kind, text } : { kind, url: text });
  });
  void refresh();
  setInterval(refresh, 1000);
`;

const trouble = (name: string, label: string, detail: string, on = '') =>
  `<label><span>${label}<small>${detail}</small></span><input type="checkbox" data-trouble="${name}" ${on && `data-on="${on}"`}></label>`;

/** The page at /sandbox, where developers control the sandbox: logins, pushes, simulated failures. */
export const controlPage = `<!doctype html>
<html lang="ko">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>누비코 샌드박스</title>
<style>${style}</style>
<main>
  <h1>누비코 샌드박스</h1>
  <p>앱이 접속하는 연습용 서버입니다. 바꾼 내용은 서버를 끄면 사라집니다.</p>
  <div class="cards">
    <section>
      <h2>인증번호</h2>
      <p>앱이 요청한 번호가 여기에 나타납니다. 계정이 없는 휴대폰 번호는 모두 가입할 수 있습니다.</p>
      <ul id="messages"></ul>
      <ul><li><div>지금까지 보낸 번호<small>시험용 사용자의 0000은 그대로 통합니다.</small></div><button data-press="expireConfirmationNumbers">모두 만료</button></li></ul>
    </section>
    <section>
      <h2>로그인한 사용자</h2>
      <p>끝내면 앱은 다음 요청에서 로그인이 풀린 것을 알게 됩니다.</p>
      <ul id="loggedIn"></ul>
    </section>
    <section>
      <h2>시험용 사용자</h2>
      <p>인증번호 <b>0000</b>으로 언제든 로그인됩니다.</p>
      <ul id="users"></ul>
    </section>
    <section>
      <h2>친구들</h2>
      <p>로그인한 사용자의 친구들이 움직입니다. 휴대폰에 알림도 옵니다.</p>
      <ul>
        <li><div>새 리뷰</div>${[1, 3, 12].map(count => `<button data-press="friendsWrite" value="${count}">${count}개</button>`).join('')}</li>
        <li><div>마지막 리뷰에 댓글</div><button data-press="commentOnLastReviews">남기기</button></li>
        <li><div>한소담이 모든 장소를 다녀와 평가하고 핀하고, 모두가 팔로우<small>@sodam_table, 010-2000-0001로 로그인</small></div><button data-press="visitAllPlaces">다녀오기</button></li>
      </ul>
    </section>
    <section>
      <h2>말썽 부리기</h2>
      <p>앱이 나쁜 상황을 어떻게 견디는지 봅니다.</p>
      <label><span>응답</span><select data-trouble="responses">
        <option value="normal">정상</option>
        <option value="error">실패 (500)</option>
        <option value="down">서버 점검 (404)</option>
        <option value="silent">응답 없음 (시간 초과)</option>
      </select></label>
      ${trouble('delay', '느리게', '모든 응답이 2초 늦습니다.', '2000')}
      ${trouble('outOfOrder', '순서 뒤바꾸기', '하나 걸러 하나씩 나중 응답에 추월당합니다.')}
      <label><span>이 글자가 든 요청만<small>위의 세 가지에 적용됩니다. 비우면 모두.</small></span><input type="text" data-trouble="only" placeholder="likePost" size="12"></label>
      ${trouble('loseLoginResponse', '다음 로그인 응답 잃어버리기', '서버에서는 로그인되지만 앱은 답을 못 받습니다.')}
      ${trouble('loseSignupResponse', '다음 가입 응답 잃어버리기', '계정은 생기지만 앱은 답을 못 받습니다.')}
      ${trouble('losePostResponse', '다음 리뷰 응답 잃어버리기', '리뷰는 올라가지만 앱은 답을 못 받습니다.')}
      ${trouble('loseDeletionResponse', '다음 오래된 핀 삭제 응답 잃어버리기', '핀은 삭제되지만 앱은 답을 못 받습니다.')}
      <label><span>다음 리뷰 거절하기</span><select data-trouble="refusePost">
        <option value="">하지 않음</option>
        <option value="place_or_item_not_found">없는 장소나 상품</option>
        <option value="unknown">알 수 없는 에러</option>
        <option value="photo_too_old">앱이 모르는 코드</option>
      </select></label>
      ${trouble('refuseNext', '다음 변경 거절하기', '좋아요, 댓글, 삭제, 신고, 팔로우, 뮤트, 차단, 핀 해제, 저장 해제, 핀 일괄 삭제, 상품과 장소의 등록과 수정, 관심동네')}
      ${trouble('appTooOld', '너무 오래된 앱', '최소 빌드 번호가 높아져 업데이트를 요구합니다.')}
    </section>
    <section>
      <h2>볼만한 곳</h2>
      <p>장소와 리뷰가 보여 줄 수 있는 모든 것. 열려 있는 미리보기에서 열립니다.</p>
      <ul id="examples"></ul>
      <ul><li><div>‘편의점 신상’에 사진 리뷰<small>/theme/Th1</small></div><button data-press="photographTheme" value="1000">1,000개</button></li></ul>
    </section>
    <section>
      <h2>휴대폰으로 보내기</h2>
      <p id="phones"></p>
      <form id="push">
        <select name="kind">
          <option value="push">알림 도착</option>
          <option value="push_tapped">알림 누름</option>
          <option value="link">링크 열기</option>
          <option value="sms">문자 도착</option>
        </select>
        <input type="text" name="text" value="https://nuvico.kr/some.one" aria-label="주소 또는 내용">
        <button class="main">보내기</button>
      </form>
    </section>
  </div>
</main>
<script>${script}</script>
</html>`;
