import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { showFailureAlert } from '../core/failureAlert';
import { lastSent, rememberSent } from '../core/lastSent';
import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import { acceptsTap } from '../platform/doubleTaps';
import { dismissKeyboard } from '../platform/keyboard';
import { screen } from '../platform/screen';
import { Button } from '../ui/Button';
import { Icon } from '../ui/Icon';
import { BottomSheet, useCloseOnce } from '../ui/popups/BottomSheet';
import { Text } from '../ui/Text';
import { color, font, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  name: string;
  branch?: string;
  /** The pin or save with the current memo and link. */
  bookmark: { memo: string; linkUrl: string } | null | undefined;
  /** Saves the memo and link. Resolves to null if the pin or save no longer exists. */
  save: (memo: string, linkUrl: string) => Promise<object | null>;
  /** The alert for that case. */
  removedAlert: { title: string; message: string };
  /** Shows labels above the fields. */
  isLabelled?: boolean;
  close: () => void;
}

const inputProps = {
  placeholderTextColor: color.gray500,
  autoCapitalize: 'none',
  autoCorrect: false,
} as const;

/** Edits the memo and link of a pinned place or saved item. */
export function MemoPopup({
  name,
  branch = '',
  bookmark,
  save,
  removedAlert,
  isLabelled,
  close,
}: Props) {
  const [start] = useState(() => ({ memo: '', linkUrl: '', ...(bookmark && lastSent(bookmark)) }));
  // Not a state, since "완료" may be pressed before the last letter has rendered.
  const input = useRef({ ...start }).current;
  const memoField = useRef<TextInput>(null);
  const [isSaving, setSaving] = useState(false);
  // If the user closes the popup while saving, this must not close a keyboard that has opened since.
  const closeOnce = useCloseOnce(close);
  const leave = () => closeOnce(dismissKeyboard);
  useEffect(() => nodeIndex.modal.registerMountedComponent({ hasTextField: true }), []);

  async function submit() {
    setSaving(true);
    const request = save(input.memo, input.linkUrl);
    if (bookmark) void rememberSent(bookmark, { ...input }, request);
    try {
      if (await request) leave();
      else showAlert(removedAlert.title, removedAlert.message);
    } catch (error) {
      showFailureAlert(error);
    }
    setSaving(false);
  }

  return (
    <BottomSheet close={leave} style={styles.sheet}>
      <View style={styles.header}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
          {branch !== '' && <Text style={styles.branch}>{`  ${branch}`}</Text>}
        </Text>
        <Touchable
          aria-label="닫기"
          style={styles.close}
          pressedStyle={styles.closePressed}
          hitSlop={8}
          onPress={leave}
        >
          <Icon name="action/close" size={20} color={color.gray800} />
        </Touchable>
      </View>
      {isLabelled && <Text style={styles.label}>메모</Text>}
      <TextInput
        {...inputProps}
        aria-label="메모"
        style={[styles.memo, isLabelled && isTall && { height: 100 }]}
        defaultValue={start.memo}
        onChangeText={memo => {
          input.memo = memo;
        }}
        placeholder="메모를 입력하세요."
        multiline
        lineBreakStrategyIOS="hangul-word"
        autoFocus
        ref={memoField}
        keyboardType="twitter"
      />
      {isLabelled && <Text style={[styles.label, styles.linkLabel]}>링크 URL</Text>}
      <TextInput
        {...inputProps}
        aria-label="관련 URL"
        style={[styles.link, isLabelled && { marginTop: 0 }]}
        defaultValue={start.linkUrl}
        onChangeText={linkUrl => {
          input.linkUrl = linkUrl;
        }}
        placeholder="관련 URL을 추가해주세요."
        // The second tap of a double tap on the button that opened the sheet may land here.
        onFocus={() => acceptsTap('link') || memoField.current?.focus()}
        keyboardType="url"
        clearButtonMode="always"
      />
      <Button
        text={isSaving ? '저장 중' : '완료'}
        enabled={!isSaving}
        onPress={() => void submit()}
      />
    </BottomSheet>
  );
}

/** On the smallest phones the keyboard would otherwise push the header off the screen. */
const isShort = screen.height < 600;
const isTall = screen.height >= 740;

const styles = StyleSheet.create({
  sheet: {
    paddingTop: isShort ? 12 : 24,
    paddingBottom: isShort ? 10 : 20,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: isShort ? 8 : 25 },
  name: { ...font.bold20, flex: 1 },
  branch: font.bold16,
  close: { padding: 4, borderRadius: 14 },
  closePressed: { backgroundColor: color.gray200 },
  label: { ...typography.titleTertiary, marginBottom: isShort ? 4 : 8, color: color.gray800 },
  linkLabel: { marginTop: isShort ? 8 : 20, marginBottom: 0 },
  memo: {
    ...typography.body,
    height: isShort ? 48 : 70,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: '#b2b2b2',
    borderRadius: 8,
    textAlignVertical: 'top',
  },
  link: {
    ...typography.body,
    marginTop: isShort ? 4 : 16,
    marginBottom: isShort ? 12 : 24,
    paddingVertical: 10,
    paddingHorizontal: 0,
    borderBottomWidth: 1,
    borderBottomColor: '#b2b2b2',
  },
});
