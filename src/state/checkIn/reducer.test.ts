import { expect, it } from 'vitest';
import { deleteUserAccountOK } from '../auth/actions';
import { clear_token } from '../sharedActions';
import {
  download_pdf_files,
  download_pdf_files_failed,
  download_pdf_files_success,
  get_boarding_pass_success,
} from './actions';
import { checkInReducer } from './reducer';
import type { BoardingPassRequest, BoardingPassTicket } from './types';

it('lets the same boarding passes arrive again, for a download that could not be saved', () => {
  const request = download_pdf_files({} as BoardingPassRequest);
  const downloads = [
    request,
    download_pdf_files_success(['pdf']),
    request,
    download_pdf_files_failed(undefined),
  ];
  const seen = downloads.map((_, index) =>
    downloads
      .slice(0, index + 1)
      .reduce(checkInReducer, undefined as unknown as ReturnType<typeof checkInReducer>),
  );
  expect(seen.map(({ pdfs }) => pdfs)).toEqual([undefined, ['pdf'], undefined, undefined]);
});

it.each([clear_token(), deleteUserAccountOK(undefined)])(
  'keeps no boarding passes of who has gone: $type',
  (leaving) => {
    const own = checkInReducer(undefined, get_boarding_pass_success([{} as BoardingPassTicket]));
    expect(checkInReducer(own, leaving).ticketsUser).toEqual([]);
  },
);
