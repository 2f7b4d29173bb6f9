import { Directory, File, Paths } from 'expo-file-system';
import { Album, Asset } from 'expo-media-library';
import { Platform, type TurboModule, TurboModuleRegistry } from 'react-native';
import { readDataAddress } from './dataAddress';
import type { DeviceFiles } from './types';
import { writeFile } from './writeFile';

const PUBLIC_DOWNLOADS = 'file:///storage/emulated/0/Download';

function cachedPicture(address: string): string {
  const data = readDataAddress(address);
  if (!data) {
    if (!address.startsWith('file:') && !address.startsWith('/')) throw new Error('Not a picture');
    return address.startsWith('/') ? `file://${address}` : address;
  }
  return writeFile(new File(Paths.cache, `${Date.now()}.${data.extension}`), data.base64);
}

/** Where a system closes its download folder to apps, the traveller chooses a folder. */
async function createDownload(fileName: string): Promise<File> {
  if (Platform.OS === 'ios') return new File(Paths.document, fileName);
  try {
    return new Directory(PUBLIC_DOWNLOADS).createFile(fileName, 'application/pdf');
  } catch {
    return (await Directory.pickDirectoryAsync()).createFile(fileName, 'application/pdf');
  }
}

interface Downloads extends TurboModule {
  addCompleteDownload(download: {
    path: string;
    title: string;
    description: string;
    mime: string;
    showNotification: boolean;
  }): Promise<void>;
}

/** Android lists its downloads and tells of new ones, when it hears of them. */
async function reportDownload(uri: string, title: string, description: string): Promise<void> {
  if (Platform.OS !== 'android' || !uri.startsWith('file:')) return;
  // Part of react-native-blob-util, whose own script would bring along a second way to send requests.
  const downloads = TurboModuleRegistry.get<Downloads>('ReactNativeBlobUtil');
  const path = decodeURIComponent(uri.slice('file://'.length));
  const download = { path, title, description, mime: 'application/pdf', showNotification: true };
  // The file is there, whether the system lists it or not.
  await downloads?.addCompleteDownload(download).catch(console.error);
}

export const files: DeviceFiles = {
  async savePicture(picture, albumName) {
    const file = cachedPicture(picture);
    try {
      const album = await Album.get(albumName);
      if (album) await Asset.create(file, album);
      else await Album.create(albumName, [file]);
    } catch {
      // A traveller who lets the app see only some pictures keeps the albums closed to it.
      await Asset.create(file);
    }
  },
  async savePdf(base64, fileName, note) {
    await reportDownload(writeFile(await createDownload(fileName), base64), fileName, note);
  },
};
