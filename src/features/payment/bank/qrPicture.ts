import { tell } from '@/core/facade';
import { SETTING } from '@/core/settings';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { readDataAddress } from '@/platform/files/dataAddress';
import { files } from '@/platform/files/files';
import { permissions } from '@/platform/permissions/permissions';

/** Saves the QR code that the bank's page has sent. Only a picture itself counts, never an address to load. */
export async function saveQrPicture(message: string): Promise<void> {
  if (!(await permissions.requestStorage())) {
    tell(translate('permission_deny'), {
      title: translate('title_download'),
      colorIcon: Colors.secondaryColor,
    });
    return;
  }
  try {
    if (!readDataAddress(message)) throw new Error('Not a picture');
    await files.savePicture(message, SETTING.albumName);
    tell(translate('download_qrcode_success'), { icon: 'tick_complete' });
  } catch {
    tell(translate('download_qrcode_fail'));
  }
}
