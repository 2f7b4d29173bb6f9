import { translate } from '@/core/texts/translation';
import { keepOnDevice } from '@/features/common/keepOnDevice';
import { files } from '@/platform/files/files';

/** A name for the file with a traveller's passes, different each time. */
export function pdfNameOf(traveller = ''): string {
  const now = new Date();
  const number = Math.floor(now.getTime() + now.getSeconds() / 2);
  return `${traveller.replaceAll(/[/\\]/g, '')}'s Boarding Passes - ${number}.pdf`;
}

/** Keeps the boarding passes, a Base64 text, among the traveller's files. */
export const savePasses = (pdf: string | undefined, traveller?: string) =>
  keepOnDevice(
    async () => {
      if (!pdf) throw new Error('No file came back');
      await files.savePdf(pdf, pdfNameOf(traveller), translate('content_pdf_download_success'));
    },
    {
      title: 'title_pdf_download',
      saved: 'content_pdf_download_success',
      failed: 'content_pdf_download_fail',
    },
  );
