import { nodeIndex } from '../core/nodeIndex';
import { os } from '../platform/os';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { Icon } from '../ui/Icon';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { writePostPage } from '../ui/styles/writePostPage';
import { Touchable } from '../ui/Touchable';
import { CameraPage } from './CameraPage';

interface Props {
  /** Called while the camera page is still open over this one. */
  selectPhoto: (photo: LibraryPhotoRecord) => void;
}

/** The first cell of the photo grid, which opens the camera. */
export function CameraCell({ selectPhoto }: Props) {
  function open() {
    if (os === 'ios') {
      const props = { selectPhotoAndClose: selectPhoto };
      nodeIndex.routes.rootRoute(CameraPage, 'FloatFromBottom', props);
    } else {
      showMessageAlert('', '구현 예정인 기능입니다.');
    }
  }
  return (
    <Touchable aria-label="사진 찍기" style={writePostPage.galleryIconImage} onPress={open}>
      <Icon name="camera/camera_filled_large" style={writePostPage.cameraIcon} />
    </Touchable>
  );
}
