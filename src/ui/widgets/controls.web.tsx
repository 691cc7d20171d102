import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import { settings } from '../../platform/settings';
import { Button } from '../Button';
import { CustomSegmentedControl } from '../CustomSegmentedControl';
import { ErrorView } from '../ErrorView';
import { ErrorViewHome } from '../ErrorViewHome';
import { ScrollView } from '../lists/ScrollView';
import { MiniButton } from '../MiniButton';
import { NavigationHeader } from '../navigation/NavigationHeader';
import { PhoneNumberInput } from '../PhoneNumberInput';
import { showActionSheetWithOptions } from '../popups/actionSheet';
import { BottomSheet } from '../popups/BottomSheet';
import { InfoLongPopup, InfoPopup } from '../popups/InfoPopup';
import { showMapApps } from '../popups/mapApps';
import { SelectDateModal } from '../popups/SelectDateModal';
import { SelectModal } from '../popups/SelectModal';
import { ProcessingFlash } from '../ProcessingFlash';
import { RatingStars } from '../ratings/RatingStars';
import { SearchBar } from '../SearchBar';
import { login } from '../styles/login';
import { Switch } from '../Switch';
import { Text } from '../Text';
import { color, typography } from '../theme';

const nothing = () => {};

function Headers() {
  return (
    <View>
      <NavigationHeader title="뒤로와 공유" onPressBack={nothing} onPressShare={nothing} />
      <NavigationHeader title="취소와 완료" onPressCancel={nothing} onPressSubmit={nothing} />
      <NavigationHeader
        title="이름이 아주 길어서 다 보이지 않는 장소의 사진"
        onPressCancel={nothing}
        onPressSubmit={nothing}
        submitButtonEnabled
      />
      <NavigationHeader
        title="신고"
        onPressBack={nothing}
        onPressSubmitText={nothing}
        submitText="보내기"
        submitButtonEnabled
      />
      <NavigationHeader
        title="신고"
        onPressBack={nothing}
        onPressSubmitText={nothing}
        submitText="보내기"
      />
      <NavigationHeader
        title="서울 강남"
        isTitleDropDown
        onPressTitle={nothing}
        onPressClose={nothing}
        onPressMore={nothing}
      />
      <NavigationHeader title="알림" />
    </View>
  );
}

function Buttons() {
  const [isOn, setOn] = useState(true);
  return (
    <View style={styles.samples}>
      <Button text="다음" enabled onPress={nothing} />
      <Button text="다음" />
      <Button text="완료" enabled style={{ width: 244 }} onPress={nothing} />
      <View style={styles.row}>
        <MiniButton title="전송" active onPress={nothing} />
        <MiniButton title="전송" />
        <Switch aria-label="알림" isOn={isOn} onChange={setOn} />
      </View>
      <RatingStars score={3.4} />
      <CustomSegmentedControl values={['빌딩 선택', '위치 지정']} style={{ maxWidth: 240 }} />
    </View>
  );
}

function TextFields() {
  const [number, setNumber] = useState('');
  return (
    <View style={styles.samples}>
      <View style={styles.row}>
        <SearchBar placeHolder="장소 이름을 검색하세요" backMode />
      </View>
      <View style={styles.row}>
        <SearchBar placeHolder="메이커를 검색하세요" />
      </View>
      <View style={styles.row}>
        <PhoneNumberInput
          countryNid="korea"
          onChangeText={setNumber}
          style={login.phoneNumberInput}
        />
      </View>
      <Text>{number}</Text>
    </View>
  );
}

const menu = ['공유', '정보 수정', '폐점 신고', '장소 삭제'];
const place = {
  eid: 'sample',
  countryNid: 'korea',
  name: '한강식당',
  addressText: '서울 영등포구 여의도동 1-1',
  location: { latitude: 37.5285, longitude: 126.9327 },
  naverId: null,
};

function SheetWithField({ close }: { close: () => void }) {
  return (
    <BottomSheet close={close} style={{ padding: 24 }}>
      <View style={{ flexDirection: 'row' }}>
        <SearchBar placeHolder="메모를 입력하세요." autoFocus />
      </View>
    </BottomSheet>
  );
}

async function openWebPage() {
  const { WebViewPage } = await import('../WebViewPage');
  const close = nodeIndex.modal.openModalWithComponent2(WebViewPage, {
    url: `${settings.servers.site}/sandbox`,
    title: '이용약관',
    close: () => close(),
  });
}

function Sheets() {
  const [results, setResults] = useState<string[]>([]);
  const addResult = (result: string | number) => setResults(current => [...current, `${result}`]);
  const { modal } = nodeIndex;
  const openDate = () =>
    modal.openModalWithComponent(SelectDateModal, {
      title: '생년월일',
      selected: { year: 2001, month: 1, day: 31 },
      minimumDate: { year: 1926, month: 3, day: 10 },
      maximumDate: { year: 2012, month: 3, day: 10 },
      select: ({ year, month, day }) => addResult(`${year}-${month}-${day}`),
    });

  const openers: Record<string, () => void> = {
    '짧은 시트': () => showActionSheetWithOptions({ options: menu }, addResult),
    '제목 있는 시트': () =>
      showActionSheetWithOptions(
        {
          title: '김미식님을 차단하면 서로의 리뷰를 볼 수 없습니다. 차단하시겠습니까?',
          options: ['차단하기'],
          destructiveButtonIndex: 0,
        },
        addResult,
      ),
    '긴 시트': () =>
      showActionSheetWithOptions({ options: [...menu, ...menu, ...menu] }, addResult),
    '시트에 입력': () => modal.openModalWithComponent(SheetWithField, {}),
    '지도 앱': () => showMapApps(place),
    '시트에서 날짜': () => showActionSheetWithOptions({ options: ['날짜 선택'] }, openDate),
    정렬: () =>
      modal.openModalWithComponent(SelectModal<string>, {
        title: '정렬',
        options: ['추천순', '거리순', '평점순', '리뷰순', '최신순'].map(label => ({
          value: label,
          label,
        })),
        selected: '평점순',
        select: addResult,
      }),
    날짜: openDate,
    '짧은 안내': () =>
      modal.openModalWithComponent(InfoPopup, {
        title: '베스트 유저',
        description: '이 테마에 좋은 리뷰를 많이 남긴 사용자입니다.\n매달 첫날에 새로 정해집니다.',
      }),
    '긴 안내': () =>
      modal.openModalWithComponent(InfoLongPopup, {
        title: '시즌 마스터',
        description: '한 시즌 동안 그 지역을 가장 많이 다닌 사용자입니다. '.repeat(40),
      }),
    '처리 중': () => {
      const close = modal.openModalWithComponent(ProcessingFlash, {});
      setTimeout(close, 2000);
    },
    '웹 페이지': () => void openWebPage(),
  };

  return (
    <ScrollView contentContainerStyle={styles.samples}>
      {Object.entries(openers).map(([name, open]) => (
        <Button key={name} text={name} enabled onPress={open} />
      ))}
      <Text style={typography.body}>답: {results.join(', ')}</Text>
    </ScrollView>
  );
}

function Failure() {
  return (
    <View style={styles.page}>
      <ErrorViewHome errorType="NETWORK_ERROR" retry={nothing} />
      <ErrorViewHome errorType="ACCESS_ERROR" retry={nothing} />
      <ErrorViewHome errorType="없는 장소입니다." errorMessage="INVALID_PLACE" retry={nothing} />
    </View>
  );
}

function FailureOverPage() {
  return (
    <View style={styles.page}>
      <ErrorView errorType="SERVER_ERROR" retry={nothing} />
    </View>
  );
}

export const controls = {
  머리말: Headers,
  단추: Buttons,
  입력: TextFields,
  시트: Sheets,
  실패: Failure,
  '페이지 위의 실패': FailureOverPage,
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  samples: { gap: 16, padding: 16 },
  row: { flexDirection: 'row', gap: 16 },
});
