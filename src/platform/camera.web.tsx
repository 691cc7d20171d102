import { useImperativeHandle } from 'react';
import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { isAllowed } from './preview/permissions';
import { sampleView } from './preview/samplePhotos';
import type { CameraHandle, CameraOptions } from './types';

export type { CameraHandle, CameraOptions, TakenPhoto } from './types';

type Props = CameraOptions & { style?: StyleProp<ViewStyle>; ref?: Ref<CameraHandle> };

export function requestCameraPermission(): Promise<boolean> {
  return Promise.resolve(isAllowed('camera'));
}

/** Shows a sample photo: always the same one for each of the two cameras. */
export function Camera({ cameraPosition, style, ref }: Props) {
  const photo = sampleView(cameraPosition === 'back' ? 100 : 101);
  useImperativeHandle(ref, () => ({ capture: () => Promise.resolve(photo) }));
  return (
    <View style={[style, styles.frame]}>
      <img src={photo.uri} alt="" style={{ width: '100%', height: '100%', objectFit: 'cover' }} />
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
