import { Camera as expoCamera, CameraView } from 'expo-camera';
import { useImperativeHandle, useRef, useState } from 'react';
import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { makeObservable } from './makeObservable';
import type { CameraHandle, CameraOptions } from './types';

export type { CameraHandle, CameraOptions, TakenPhoto } from './types';

type Props = CameraOptions & { style?: StyleProp<ViewStyle>; ref?: Ref<CameraHandle> };

export async function requestCameraPermission(): Promise<boolean> {
  return (await expoCamera.requestCameraPermissionsAsync()).granted;
}

/** The live view of the camera. It needs the permission first, which `app.config.ts` blocks on Android. */
export function Camera({ flashMode, cameraPosition, style, ref }: Props) {
  const view = useRef<CameraView>(null);
  /** Null while the camera starts and cannot take a photo yet. */
  const [isRunning] = useState(() => makeObservable<boolean | null>(null));
  useImperativeHandle(ref, () => ({
    async capture() {
      const hasStarted = isRunning.get() ?? (await new Promise(isRunning.subscribe));
      if (!hasStarted) throw new Error('The camera could not be started');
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
      // Also called for errors from which the camera recovers by itself.
      onMountError={() => isRunning.get() ?? isRunning.set(false)}
      responsiveOrientationWhenOrientationLocked // photos taken in landscape are saved upright
    />
  );
}
