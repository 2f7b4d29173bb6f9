import { showModal } from '@/app/core/facade';
import { SETTING } from '@/app/core/settings';
import { Colors } from '@/app/core/theme/colors';
import { translate } from '@/app/core/translation';
import { readDataAddress } from '@/platform/files/dataAddress';
import { files } from '@/platform/files/files';
import { permissions } from '@/platform/permissions/permissions';

const tell = (content: string, icon?: string) =>
  showModal({ status: true, content: translate(content), icon, isShowBtnRight: false });

/** Saves the QR code that the bank's page has sent. Only a picture itself counts, never an address to load. */
export async function saveQrPicture(message: string): Promise<void> {
  if (!(await permissions.requestStorage())) {
    showModal({
      status: true,
      title: translate('title_download'),
      content: translate('permission_deny'),
      colorIcon: Colors.secondaryColor,
      isShowBtnRight: false,
    });
    return;
  }
  try {
    if (!readDataAddress(message)) throw new Error('Not a picture');
    await files.savePicture(message, SETTING.albumName);
    tell('download_qrcode_success', 'tick_complete');
  } catch {
    tell('download_qrcode_fail');
  }
}
