import { createRef } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import type { EventParams } from '../core/actionsNode';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { lastSent, rememberSent } from '../core/lastSent';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard, openKeyboard } from '../platform/keyboard';
import { leaveForm, sendForm } from '../shell/sendForm';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Navigator } from '../ui/navigation/Navigator';
import { color, size, typography } from '../ui/theme';
import { useKeyboardRise } from '../ui/useKeyboardRise';
import type { CommentRecord } from '../util/records';
import { showCommentFailure } from './comments';

interface Props {
  comment: CommentRecord;
  /** Sends the text. Rejects if the server does not accept it. */
  update: (commentEid: string, body: string) => Promise<void>;
  /** The parameters of usage events on the review's page. */
  eventParams: EventParams;
}

function makeEditCommentPage({ comment, update, eventParams }: Props) {
  const { actions } = nodeIndex;
  return createNode({
    state: { body: lastSent(comment).body, isSending: false },
    input: createRef<TextInput>(),

    componentDidMount() {
      actions.log('page_loaded', { post_eid: eventParams.post_eid, comment_eid: comment.eid });
      Navigator.runAfterAnimations(() => openKeyboard(this.input.current));
    },

    /** Closes the page only after the server has accepted the text, so that it is not lost. */
    async update() {
      actions.log('button_pressed:done');
      const { body } = this.state;
      await sendForm(
        this,
        () => rememberSent(comment, { ...comment, body }, update(comment.eid, body)),
        () => leaveForm(this),
        showCommentFailure,
      );
    },
  });
}

function EditCommentView({ page }: { page: ReturnType<typeof makeEditCommentPage> }) {
  const { body, isSending } = useNode(page);
  const { rise } = useKeyboardRise(0);
  return (
    <View style={styles.page}>
      <NavigationHeader
        title="댓글 수정"
        onPressCancel={() => {
          dismissKeyboard();
          nodeIndex.routes.rootBack();
        }}
        submitButtonEnabled={!isSending}
        onPressSubmit={() => void page.update()}
      />
      <TextInput
        ref={page.input}
        aria-label="댓글"
        style={[styles.text, { marginBottom: rise }]}
        value={body}
        onChangeText={text => page.setState({ body: text })}
        editable={!isSending}
        placeholder="댓글 입력"
        placeholderTextColor={color.gray500}
        multiline
        lineBreakStrategyIOS="hangul-word"
        textAlignVertical="top"
      />
    </View>
  );
}

export const EditCommentPage = definePage('EditCommentPage', makeEditCommentPage, EditCommentView);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  text: {
    ...typography.body,
    flex: 1,
    paddingTop: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
  },
});
