/*
 * Shows a pass and offers to put it in the wallet, save it as a picture or mail it. The face is
 * drawn in a view of its own, whose ref the picture is taken from, while everything that can be
 * pressed lies outside that view. The face reports where its code ends, and that position places
 * the button for the note. Mailing has a dialog of its own below, which picks one of two backend
 * requests by a business rule.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type BoardingPassTicket, isMissing } from '@/core/records/boardingPasses';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { SendMailDialog } from '@/features/common/reservation/SendMailDialog';
import { useSavedPicture } from '@/features/common/useSavedPicture';
import { send_email_pdf_files, sendMailTicket } from '@/state/checkIn/actions';
import { useAppStore } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { Button } from '@/ui/buttons/Button';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { InlineAlert } from '@/ui/InlineAlert';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { AsWritten } from '@/ui/text/AsWritten';
import { PassFace } from './PassFace';
import { passRequest } from './passRequest';
import { useWallet } from './useWallet';

/** One passenger's boarding pass for one flight, and the ways to keep it where there is no network. */
export function BoardingPassCard({
  ticket,
  withoutCode,
  isCancelled,
}: {
  ticket: BoardingPassTicket;
  /**
   * The key of a text to show in place of the code, handed on to the face. PassCarousel picks it
   * by the state of the pass; ModuleBoardingPass gives none.
   */
  withoutCode?: string;
  isCancelled: boolean;
}) {
  // The view that is saved as a picture. It carries `collapsable={false}` because Android may
  // otherwise drop a view that only lays out its children, and the ref would have no native view
  // to capture.
  const face = useRef<View>(null);
  const savePicture = useSavedPicture(face);
  // May be empty, in which case the wallet button is left out altogether instead of being
  // disabled.
  const addToWallet = useWallet(ticket);
  const [isMailing, setMailing] = useState(false);
  const [hasNote, setNote] = useState(false);
  // Undefined until the face has reported the lower end of its code; until then there is no note
  // button. With an end at 300 the button's top is 300 - 44 = 256, so its lower edge is level with
  // the code's.
  const [codeEnd, setCodeEnd] = useState<number>();
  // A pass that the airline hasn't made yet can't be kept in any way, so this one flag blocks all
  // three actions.
  const disabled = isMissing(ticket);

  return (
    <View role="group" aria-label={`${translate('ticket')}, ${ticket.name}, ${ticket.flightCode}`}>
      {isCancelled && (
        <InlineAlert
          type="warning"
          text={translate('flight_cancelled')}
          textColor={Colors.dangerous}
          fontFamily={Fonts.KoHo_Bold}
          marginHorizontal={0}
        />
      )}
      <View>
        <AsWritten>
          <View ref={face} collapsable={false} style={styles.face}>
            <PassFace ticket={ticket} withoutCode={withoutCode} hasNote={hasNote} onCodeEnd={setCodeEnd} />
          </View>
        </AsWritten>
        {codeEnd !== undefined && (
          // The button stands beside the pass's face, not in it: a saved picture has no buttons.
          <ButtonIcon
            accessibilityLabel={translate('label_pass_note')}
            aria-expanded={hasNote}
            icon={{
              name: hasNote ? 'dots-vertical' : 'Vector-4',
              size: Dimensions.iconNormal,
              color: Colors.black,
            }}
            onPress={() => setNote(!hasNote)}
            style={[styles.note, { top: codeEnd - NOTE_BUTTON }]}
          />
        )}
      </View>
      {/* The buttons are there before the airline has made the pass, so that nothing moves when it comes. */}
      <View style={styles.actions}>
        {addToWallet && (
          <Button
            onPress={addToWallet}
            disabled={disabled}
            accessibilityLabel={translate('add_to_wallet')}
            styleContainer={styles.wallet}
          >
            <View style={styles.labelled}>
              <Icon name="wallet" {...actionIcon} />
              <AppText style={styles.label}>{translate('add_to_wallet')}</AppText>
            </View>
          </Button>
        )}
        {/* Without a line at the gate nothing else is left, so it says what it does. */}
        <Button onPress={savePicture} disabled={disabled} styleContainer={styles.save}>
          <View style={styles.labelled}>
            <Icon name="save_to_phone" {...actionIcon} />
            <AppText style={styles.label}>{translate('download')}</AppText>
          </View>
        </Button>
        <ButtonIcon
          accessibilityLabel={translate('send_mail_trip')}
          icon={{ name: 'ic_email', ...actionIcon }}
          disabled={disabled}
          onPress={() => setMailing(true)}
          style={[styles.action, disabled && styles.disabled]}
        />
      </View>
      <MailDialog ticket={ticket} isOpen={isMailing} onClose={() => setMailing(false)} />
    </View>
  );
}

/**
 * The card owns `isOpen`; the dialog only asks to be closed, through `onClose`.
 */
interface MailDialogProps {
  ticket: BoardingPassTicket;
  isOpen: boolean;
  onClose: () => void;
}

/**
 * A component of its own, so that the store and the request are dealt with apart from the card's
 * layout.
 */
function MailDialog({ ticket, isOpen, onClose }: MailDialogProps) {
  const { getState } = useAppStore();
  const ask = useAsk();

  // Closes first and sends afterwards without waiting, so the traveller isn't held up by the
  // network.
  function send(email: string) {
    onClose();
    // Read at the moment of sending, so the rule and the language are the current ones.
    const { businessRules, language } = getState().system;
    // Renamed because sendMailTicket takes this key with a capital P, unlike the other two.
    const { passengerKey: PassengerKey, departureKey, passengerJourneyDetailKey } = ticket;
    // With the file service the pass goes through the same passRequest as in AllPasses, as a list
    // of one. Without it the older-style fields name the ticket by its three keys. Both requests
    // take the address, but under different names.
    void ask(
      businessRules.VelaBoardingPassServiceEnabled
        ? send_email_pdf_files(passRequest([ticket], language, { emailRecipient: email }))
        : sendMailTicket({ ReceiverEmail: email, PassengerKey, departureKey, passengerJourneyDetailKey }),
    );
  }

  return <SendMailDialog title="description_send_mail" isOpen={isOpen} onClose={onClose} onSend={send} />;
}

/**
 * Both the size of the note button and the distance by which it is raised above the code's end.
 * The two have to stay equal for the lower edges to meet.
 */
const NOTE_BUTTON = 44;

/**
 * Shared by the three action buttons, whose icons are white and so need a dark or coloured
 * background.
 */
const actionIcon = { size: Dimensions.iconNormal, color: Colors.whiteColor };

/**
 * The wallet button's basis of 100% fills a line, and `flexWrap` moves the others below it. There,
 * saving and mailing share the width 3 to 1. The note is positioned against the view around the
 * face, so it takes up no room in the layout.
 */
const styles = StyleSheet.create({
  face: {
    gap: Dimensions.paddingMedium,
    padding: Dimensions.paddingDefault,
    borderWidth: 1,
    borderColor: Colors.boardingPass.headerColor,
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
  },
  note: {
    position: 'absolute',
    right: Dimensions.paddingDefault,
    width: NOTE_BUTTON,
    height: NOTE_BUTTON,
    borderRadius: NOTE_BUTTON / 2,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(3),
  },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: Dimensions.paddingDefault },
  disabled: { opacity: 0.5 },
  wallet: { flexBasis: '100%', backgroundColor: Colors.black },
  save: { flex: 3 },
  labelled: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { color: Colors.whiteColor, fontFamily: Fonts.KoHo_SemiBold },
  action: {
    flex: 1,
    minHeight: 48,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.accentColor,
    ...elevationShadowStyle(3),
  },
});
