import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';
import type { ModalRequest } from '@/core/dialog';
import { SETTING } from '@/core/settings';
import { files } from '@/platform/files/files';
import { viewPicture } from '@/platform/viewPicture/viewPicture';
import { keepOnDevice } from './keepOnDevice';

/** What is said when the picture is saved; there may be a way to go on from there. */
type Saved = { content?: string } & ModalRequest;

/** Saves what the view shows among the traveller's photos, and says whether it worked. */
export function useSavedPicture(
  view: RefObject<View | null>,
  { content = 'content_download_success', ...afterSaving }: Saved = {},
): () => Promise<void> {
  useEffect(() => viewPicture.prepare(), []);

  async function save() {
    if (!view.current) throw new Error('There is nothing to take a picture of');
    await files.savePicture(await viewPicture.take(view.current), SETTING.albumName);
  }
  return () =>
    keepOnDevice(save, {
      title: 'title_download',
      saved: content,
      failed: 'content_download_fail',
      afterSaving,
      canRetry: true,
    });
}
