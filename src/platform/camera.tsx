import { Camera as phoneCamera, CameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { CameraHandle, CameraOptions } from './types';

export type { CameraHandle, CameraOptions, TakenPhoto } from './types';

type Props = CameraOptions & { style?: StyleProp<ViewStyle>; ref?: Ref<CameraHandle> };

export async function requestCameraPermission(): Promise<boolean> {
  return (await phoneCamera.requestCameraPermissionsAsync()).granted;
}

/** What the phone's camera sees. It needs the user's permission first. */
export function Camera({ flashMode, cameraPosition, style, ref }: Props) {
  const view = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    async capture() {
      const photo = await view.current!.takePictureAsync({ quality: 0.9 });
      return { uri: photo.uri, width: photo.width, height: photo.height };
    },
  }));
  return (
    <CameraView
      ref={view}
      style={style}
      flash={flashMode}
      facing={cameraPosition}
      responsiveOrientationWhenOrientationLocked // a photo taken sideways comes out upright
    />
  );
}
