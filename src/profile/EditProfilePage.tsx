/*
 * Shows a form for the viewer's profile and sends the result to the login node. The page node
 * stores just the changed fields, and fields() lays them over the logged-in user, so both the view
 * and the upload read the same merged values. The photo and SNS pages are opened with callbacks
 * that write their result back into this node's state. A submit runs from update() through an
 * overlay, a lock shared with other profile writes and a check that the request is still current,
 * and ends in upload(), which passes trimmed values to login.updateProfile.
 */
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { pendingWrites } from '../core/pendingWrites';
import { QueryError } from '../core/QueryError';
import { beginRequest } from '../core/staleRequests';
import { useNode } from '../core/useNode';
import { withLock } from '../core/withLock';
import { SelectPhotoPage } from '../photos/SelectPhotoPage';
import { dismissKeyboard } from '../platform/keyboard';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { resizeAndCropImage } from '../platform/photoResizing';
import { leaveForm, sendForm } from '../shell/sendForm';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { LinkRow } from '../ui/form/LinkRow';
import { Rows } from '../ui/form/Section';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { ProcessingFlash } from '../ui/ProcessingFlash';
import { userPage } from '../ui/styles/userPage';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { SnsType } from '../util/apiTypes';
import { EditSnsAccountPage } from './EditSnsAccountPage';
import { NO_SNS, snsServices } from './snsServices';

interface Props {
  /** Called after the profile has been saved. */
  refresh?: () => void;
}

interface Fields {
  userName: string;
  userIntroduction: string;
  userArea: string;
  userSnsType: SnsType;
  userSnsLogin: string;
}

/** Contains only the fields that were changed on this page. */
interface State extends Partial<Fields> {
  isSending: boolean;
  /** True if the back button has closed the overlay before the server has responded. */
  isOverlayClosed: boolean;
  /** Null keeps the current photo. */
  userProfilePhoto: LibraryPhotoRecord | null;
}

/**
 * A QueryError gets the general failure alert. Anything else that reaches here is put down to the
 * chosen photo, so a new kind of error thrown during the upload would also tell the user to choose
 * another photo.
 */
function showProfileFailure(error: unknown) {
  if (error instanceof QueryError) showFailureAlert(error);
  else
    showMessageAlert(
      '에러가 발생했습니다.',
      '사진을 사용할 수 없습니다. 다른 사진을 선택해주세요.',
    );
}

export function makeEditProfilePage({ refresh = () => {} }: Props) {
  const { actions, login, modal, routes } = nodeIndex;
  // No profile field has a key at the start. That absence is what lets fields() fall through to
  // the logged-in user, so don't prefill the fields here.
  const state: State = { isSending: false, isOverlayClosed: false, userProfilePhoto: null };
  return createNode({
    state,
    componentDidMount() {
      actions.log('page_loaded');
    },
    cancel() {
      actions.do(routes.rootBack, 'button_pressed:cancel');
    },

    /** The changes made here, merged into the current profile, which a late response may still change. */
    fields(): Fields {
      // Read anew on each call, so nothing from the login node is cached. The state is spread last
      // and wins whenever its key exists: a name cleared to '' stays '' and does not fall back to
      // the saved one. The spread also carries isSending and the other state keys at run time,
      // although the return type hides them.
      const { user } = login.state;
      return {
        userName: user?.name ?? '',
        userIntroduction: user?.introduction ?? '',
        userArea: user?.area ?? '',
        userSnsType: user?.snsType ?? 'none',
        userSnsLogin: user?.snsLogin ?? '',
        ...this.state,
      };
    },

    openSelectPhotoPage() {
      actions.log('button_pressed:change_profile_image', {
        profile_image_set: this.state.userProfilePhoto !== null,
      });
      dismissKeyboard();
      // The number is how many pages to close once a photo is chosen: 1 for a library photo, 2 for
      // a camera photo. The photo is stored before going back, so this form already has it when it
      // reappears.
      const selectPhoto = (pages: number) => (userProfilePhoto: LibraryPhotoRecord) => {
        this.setState({ userProfilePhoto });
        routes.rootBack(pages);
      };
      routes.rootRoute(SelectPhotoPage, 'FloatFromBottom', {
        selectPhoto: selectPhoto(1),
        selectCameraPhoto: selectPhoto(2),
        cancel: () => routes.rootBack(),
      });
    },

    openEditSnsAccountPage() {
      actions.log('edit_profile_page:edit_sns_account_button_pressed');
      // Taken from the merged fields, so reopening the page shows an account chosen here but not
      // yet saved.
      const { userSnsType: snsType, userSnsLogin: snsLogin } = this.fields();
      routes.rootRoute(EditSnsAccountPage, 'PushFromRight', {
        snsType,
        snsLogin,
        updateUserSns: this.updateUserSns,
      });
    },
    /** Without an id, the service is removed. */
    updateUserSns(snsType: SnsType, snsLogin: string) {
      // The type and the id are cleared together, so neither is left without the other.
      // ('instagram', '  ') is stored as 'none' and '', while ('instagram', ' kim') is stored as
      // given and trimmed in upload().
      const isNone = snsType === 'none' || snsLogin.trim() === '';
      this.setState({
        userSnsType: isNone ? 'none' : snsType,
        userSnsLogin: isNone ? '' : snsLogin,
      });
    },

    async update(): Promise<void> {
      // Returns before logging or opening a second overlay while a send is under way.
      if (this.state.isSending) return;
      actions.log('button_pressed:done');
      const hideOverlay = this.showOverlay();
      // Begun before waiting for the lock, but checked only when the lock runs the upload. If the
      // request has gone stale in the meantime, the upload resolves to false and sends nothing.
      const isCurrent = beginRequest();
      const upload = async () => isCurrent() && this.upload();
      // Waits for an earlier change whose page was left, so that this one does not send its old fields.
      const send = () => pendingWrites.track('profiles', withLock('profile', upload));
      // Awaited so that the overlay stays up for the whole send, including the wait for the lock,
      // unless the user closes it first.
      await sendForm(this, send, () => leaveForm(this), showProfileFailure);
      hideOverlay();
    },
    showOverlay(): () => void {
      const hideOverlay = modal.openModalWithComponent(ProcessingFlash, {});
      // Registered so that closing the overlay from outside also records it in the state. The form
      // then shows its own sending indicator, which needs both isSending and isOverlayClosed.
      modal.registerMountedComponent({
        close: () => {
          hideOverlay();
          this.setState({ isOverlayClosed: true });
        },
      });
      // Resets the flag left by an earlier attempt whose overlay was closed.
      this.setState({ isOverlayClosed: false });
      return hideOverlay;
    },
    /**
     * Rejects if the new photo cannot be read or the session has expired. Resolves to false if the server
     * rejects the profile.
     */
    async upload(): Promise<boolean> {
      const { userProfilePhoto } = this.state;
      // Runs when the lock is obtained, not at the press, so edits made during the wait are
      // included. The values are read before the photo is resized, so edits made during the
      // resizing are not.
      const { userName, userIntroduction, userArea, ...sns } = this.fields();
      // Stays null when no photo was chosen, and nothing is resized then.
      const imageUri = userProfilePhoto && (await resizeAndCropImage(userProfilePhoto.identifier));
      return login.updateProfile(
        imageUri,
        userName.trim(),
        userIntroduction.trim(),
        userArea.trim(),
        sns.userSnsType,
        sns.userSnsLogin.trim(),
        refresh,
      );
    },
  });
}

type PageNode = ReturnType<typeof makeEditProfilePage>;

/**
 * Spread first in each row, so a prop written after it on the row takes precedence.
 */
const inputProps = {
  autoCapitalize: 'none',
  clearButtonMode: 'never',
  enablesReturnKeyAutomatically: true,
} as const;

function EditProfileView({ page }: { page: PageNode }) {
  const { isSending, isOverlayClosed, userProfilePhoto } = useNode(page);
  // The result is unused, but the subscription is needed: page.fields() reads the login state
  // directly, and without this a late change of the user would not render the form again.
  useNode(nodeIndex.login, ({ user }) => user);
  const fields = page.fields();
  // Undefined for a type without an entry, in which case the row shows NO_SNS and counts as empty.
  const service = snsServices[fields.userSnsType];
  return (
    <Form
      title="프로필 수정"
      onPressCancel={page.cancel}
      submitButtonEnabled={fields.userName.trim() !== '' && !isSending}
      onPressSubmit={() => void page.update()}
      isSending={isSending && isOverlayClosed}
    >
      <ProfilePhoto photo={userProfilePhoto} onPress={page.openSelectPhotoPage} />
      <Rows>
        <FieldRow
          {...inputProps}
          label="닉네임"
          placeholder="닉네임을 입력하세요"
          value={fields.userName}
          onChangeText={userName => page.setState({ userName })}
        />
        <FieldRow
          {...inputProps}
          label="소개"
          placeholder="자기소개를 입력하세요"
          value={fields.userIntroduction}
          onChangeText={userIntroduction => page.setState({ userIntroduction })}
          multiline
          lineBreakStrategyIOS="hangul-word"
        />
        <FieldRow
          {...inputProps}
          label="위치"
          placeholder="주로 활동하는 지역"
          value={fields.userArea}
          onChangeText={userArea => page.setState({ userArea })}
        />
        <LinkRow
          label="SNS"
          icon={service?.icon}
          text={service ? fields.userSnsLogin : NO_SNS}
          isEmpty={!service}
          onPress={page.openEditSnsAccountPage}
        />
      </Rows>
    </Form>
  );
}

interface ProfilePhotoProps {
  photo: LibraryPhotoRecord | null;
  onPress: () => void;
}

/** The current photo is shown dimmed, with a camera icon. A new one is shown as others will see it. */
function ProfilePhoto({ photo, onPress }: ProfilePhotoProps) {
  const currentUri = useNode(nodeIndex.login, ({ user }) => user?.profileImageUrl);
  // A newly chosen photo takes precedence over the saved one. With neither, just the camera
  // overlay is drawn.
  const uri = photo?.image.uri ?? currentUri;
  return (
    <Touchable aria-label="프로필 사진 선택" style={styles.photo} onPress={() => onPress()}>
      {uri && <Photo uri={uri} style={userPage.profileImage} />}
      {!photo && (
        <View style={styles.overlay}>
          <Icon name="camera/camera_filled_large" size={40} color={color.background} />
        </View>
      )}
    </Touchable>
  );
}

/** Edits the viewer's public profile. */
export const EditProfilePage = definePage('EditProfilePage', makeEditProfilePage, EditProfileView);

/**
 * The overlay's radius of 40 is half of the 80 by 80 photo, which makes the dimming a circle.
 * Change the two together.
 */
const styles = StyleSheet.create({
  photo: {
    alignSelf: 'center',
    width: 80,
    height: 80,
    marginVertical: size.cardVerticalPadding,
  },
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 40,
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
});
