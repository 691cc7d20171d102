// oxlint-disable-next-line import/no-unassigned-import -- it installs the mocks
import '../../core/testing';
import { Share } from 'react-native';
import * as library from '../../platform/photoLibrary';
import { shareOrSavePhoto } from './photoActions';

jest.mock('../../platform/os', () => ({ os: 'ios' }));
jest.mock('expo-media-library', () => ({}));
jest.mock('expo-file-system/legacy', () => ({
  FileSystemSessionType: {},
  downloadAsync: () => Promise.resolve({ status: 200 }),
}));

test('on an iPhone the next photo can be shared after a print was cancelled', async () => {
  const { sharePhoto } = jest.requireActual<typeof library>('../../platform/photoLibrary');
  jest.mocked(library.sharePhoto).mockImplementation(sharePhoto);
  const sheet = jest.spyOn(Share, 'share').mockReturnValue(new Promise(() => {})); // it never settles
  for (const times of [1, 2]) {
    void shareOrSavePhoto('https://nuvico.kr/noodles.jpg', {});
    await new Promise(setImmediate);
    expect(sheet).toHaveBeenCalledTimes(times);
  }
});
