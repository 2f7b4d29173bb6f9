import { showModal } from '@/app/core/facade';
import type { ModalRequest } from '@/app/core/records/dialog';
import { Colors } from '@/app/core/theme/colors';
import { translate } from '@/app/core/translation';
import { files } from '@/platform/files/files';
import { permissions } from '@/platform/permissions/permissions';

const tell = (content: string, options: Partial<ModalRequest> = {}) =>
  showModal({
    status: true,
    title: translate('title_pdf_download'),
    content: translate(content),
    isShowBtnRight: false,
    ...options,
  });

/** No two files of a traveller have the same name. */
function fileNameFor(traveller: string, now: Date): string {
  const number = Math.floor(now.getTime() + now.getSeconds() / 2);
  return `${traveller.replaceAll(/[/\\]/g, '')}'s Boarding Passes - ${number}.pdf`;
}

export const pdfNameOf = (traveller = '') => fileNameFor(traveller, new Date());

/** Keeps the boarding passes, a Base64 text, among the traveller's files, and says whether it worked. */
export async function savePasses(pdf: string | undefined, traveller?: string): Promise<void> {
  if (!(await permissions.requestStorage())) {
    tell('permission_deny');
    return;
  }
  try {
    if (!pdf) throw new Error('No file came back');
    await files.savePdf(pdf, pdfNameOf(traveller));
    tell('content_pdf_download_success', { icon: 'tick_complete', colorIcon: Colors.activeColor });
  } catch {
    tell('content_pdf_download_fail');
  }
}
