/*
 * Offers the finished passes of the whole check-in as files, either saved on the device or sent to
 * an address. Passes that the airline hasn't made yet are left out, and those with the same
 * `askedFor` are reduced to one, so that nothing is requested twice. Both ways build their request
 * from that same list and differ only in the options they add. While the list is empty both
 * buttons are disabled, so no request goes out without a pass.
 */
import { uniqBy } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isMissing } from '@/core/records/boardingPasses';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { SendMailDialog } from '@/features/common/reservation/SendMailDialog';
import {
  download_pdf_files,
  download_pdf_files_success,
  send_email_pdf_files,
} from '@/state/checkIn/actions';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { Button } from '@/ui/buttons/Button';
import { CheckBox } from '@/ui/fields/CheckBox';
import { passRequest } from './passRequest';
import { pdfNameOf, savePasses } from './savePasses';
import { useLatestPasses } from './useLatestPasses';

/** Buttons that download or mail the passes of everybody who has just been checked in. */
export function AllPasses() {
  // The store itself rather than a selector: the language is read when a request is made, and a
  // change of it needn't render the buttons again.
  const { getState } = useAppStore();
  // The first passenger stands for the group: the file gets this name and the mail dialog this
  // address. With no passengers it is undefined, hence the `?.` below.
  const [traveller] = useAppSelector(({ checkIn }) => checkIn.passengers);
  // The backend sends all of a passenger's passes for the journey when asked for one. An infant's may have to be asked for, too.
  const passes = uniqBy(
    useLatestPasses().filter((pass) => !isMissing(pass)),
    ({ askedFor }) => askedFor,
  );
  const [isMailing, setMailing] = useState(false);
  // Kept here and not in the dialog, so the tick is still set when the dialog is opened again.
  const [isOneFile, setOneFile] = useState(false);
  const ask = useAsk();

  // `wanted` takes its type from the third parameter of passRequest, so the options can't drift
  // from what that accepts.
  const requestWith = (wanted: Parameters<typeof passRequest>[2]) =>
    passRequest(passes, getState().system.language, wanted);

  // Saves only when the first answer is the success action. After a failure, or without an answer,
  // nothing is written.
  async function download() {
    const wanted = { mergePdfs: true, mergedPdfName: pdfNameOf(traveller?.name), returnPdfs: true };
    const [answer] = await ask(download_pdf_files(requestWith(wanted)));
    if (answer && download_pdf_files_success.match(answer))
      await savePasses(answer.payload[0], traveller?.name);
  }

  // Closes the dialog at once and doesn't wait for the answer. Unlike the download, one merged
  // file is the traveller's choice here.
  function send(emailRecipient: string) {
    setMailing(false);
    void ask(send_email_pdf_files(requestWith({ emailRecipient, mergePdfs: isOneFile })));
  }

  return (
    <View style={styles.row}>
      <Button
        title={translate('general_download_all')}
        disabled={!passes.length}
        onPress={download}
        styleContainer={styles.button}
      />
      <Button
        title={translate('general_email_all')}
        disabled={!passes.length}
        onPress={() => setMailing(true)}
        styleContainer={styles.button}
      />
      <SendMailDialog
        title={passes.length > 1 ? 'email_all_boarding_passes' : 'email_boarding_pass'}
        email={traveller?.email}
        isOpen={isMailing}
        onClose={() => setMailing(false)}
        onSend={send}
      >
        <CheckBox
          isSquare
          checkMarkStyle={{ color: Colors.gray }}
          label={translate('send_as_single_pdf')}
          isChecked={isOneFile}
          onCheckedChange={setOneFile}
        />
      </SendMailDialog>
    </View>
  );
}

/**
 * Equal `flex` gives both buttons the same width, whatever the length of their titles.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  button: { flex: 1, backgroundColor: Colors.whiteColor },
});
