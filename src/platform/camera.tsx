import { Camera as phoneCamera, CameraView } from 'expo-camera';
import { useImperativeHandle, useRef, useState } from 'react';
import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { makeObservable } from './makeObservable';
import type { CameraHandle, CameraOptions } from './types';

export type { CameraHandle, CameraOptions, TakenPhoto } from './types';

type Props = CameraOptions & { style?: StyleProp<ViewStyle>; ref?: Ref<CameraHandle> };

export async function requestCameraPermission(): Promise<boolean> {
  return (await phoneCamera.requestCameraPermissionsAsync()).granted;
}

/** What the phone's camera sees. It needs the user's permission first. */
export function Camera({ flashMode, cameraPosition, style, ref }: Props) {
  const view = useRef<CameraView>(null);
  /** Null while it starts. A press that reached the camera sooner would never be answered on Android. */
  const [isRunning] = useState(() => makeObservable<boolean | null>(null));
  useImperativeHandle(ref, () => ({
    async capture() {
      const canTake = isRunning.get() ?? (await new Promise(isRunning.subscribe));
      if (!canTake) throw new Error('The camera could not be started');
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
      onCameraReady={() => isRunning.set(true)}
      // An iPhone also tells of errors from which it recovers by itself.
      onMountError={() => isRunning.get() ?? isRunning.set(false)}
      responsiveOrientationWhenOrientationLocked // a photo taken sideways comes out upright
    />
  );
}
