import type { RefObject } from 'react';
import type { View } from 'react-native';
import { covered, showModal } from '@/app/core/facade';
import type { ModalRequest } from '@/app/core/records/dialog';
import { SETTING } from '@/app/core/settings';
import { Colors } from '@/app/core/theme/colors';
import { translate } from '@/app/core/translation';
import { files } from '@/platform/files/files';
import { permissions } from '@/platform/permissions/permissions';
import { viewPicture } from '@/platform/viewPicture/viewPicture';

const tell = (content: string, options: Partial<ModalRequest> = {}) =>
  showModal({
    status: true,
    title: translate('title_download'),
    content: translate(content),
    isShowBtnRight: false,
    ...options,
  });

async function save(view: View | null): Promise<void> {
  if (!view) throw new Error('There is nothing to take a picture of');
  await files.savePicture(await viewPicture.take(view), SETTING.albumName);
}

/** Saves what the view shows among the traveller's photos, and says whether it worked. */
export function useSavedPicture(view: RefObject<View | null>): () => Promise<void> {
  return async function savePicture() {
    if (!(await permissions.requestStorage())) {
      tell('permission_deny');
      return;
    }
    try {
      await covered(() => save(view.current));
      tell('content_download_success', { icon: 'tick_complete', colorIcon: Colors.activeColor });
    } catch {
      tell('content_download_fail', {
        isShowBtnRight: true,
        titleBtnRight: translate('try'),
        actionRight: savePicture,
      });
    }
  };
}
