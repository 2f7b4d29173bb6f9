import { Platform, type StyleProp, StyleSheet, type TextProps, View, type ViewStyle } from 'react-native';
import { Images } from '@/assets/images/images';
import { getActionsMain, getParam } from '@/core/facade';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { getCurrentLocale, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn, percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { QrCode } from '@/ui/pictures/QrCode';
import { AppText } from '@/ui/text/AppText';
import { HtmlText } from '@/ui/text/HtmlText';
import { clockOfPass, dayOfPass } from './passTimes';

interface FieldProps extends TextProps {
  /** Translation key. */
  label: string;
  isAtEnd?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A label with its value; `style` and all further properties are the value's. */
function Field({ label, isAtEnd, containerStyle, style, ...value }: FieldProps) {
  const side = isAtEnd && styles.atEnd;
  return (
    <View style={containerStyle}>
      <AppText style={[styles.label, side]}>{translate(label)}</AppText>
      <AppText {...value} style={[styles.value, side, style]} />
    </View>
  );
}

/** An airport's name in the app's language, else in English, in which every airport has one. */
function nameOf(code: string) {
  const find = getActionsMain()?.getTranslatePlace;
  return (find?.(code, getCurrentLocale()) ?? find?.(code, 'en-US'))?.airportLanguageName;
}

const Place = ({ code, isAtEnd }: { code: string; isAtEnd?: boolean }) => (
  <View style={styles.place}>
    <AppText numberOfLines={isZoomedIn ? undefined : 1} style={isAtEnd && styles.atEnd}>
      {nameOf(code)}
    </AppText>
    <AppText style={[styles.code, isAtEnd && styles.atEnd]}>{code}</AppText>
  </View>
);

/** The airline's logo. React Native's own pictures are backgrounds in a browser, which leaves those out when it prints. */
function Logo() {
  const address = getParam('layout_config')?.boardingPassLogo;
  return (
    <NetworkImage
      source={address ? { uri: address } : (Images.logoAirlineColor as number)}
      resizeMode="contain"
      tintColor={Colors.primaryColor}
      style={styles.logo}
    />
  );
}

interface Props {
  ticket: BoardingPassTicket;
  /** Translation key of the text that stands in place of a missing code for the gate. */
  withoutCode?: string;
  hasNote: boolean;
  /** Receives how far below the top of the face the code ends. */
  onCodeEnd: (distance: number) => void;
}

/** What is printed on a boarding pass. */
export function PassFace({ ticket, withoutCode = 'pass_at_desk', hasNote, onCodeEnd }: Props) {
  const { dateTime, paxRequests = [] } = ticket;
  return (
    <>
      <View style={styles.row}>
        <Logo />
        <Field label="en_fallbacks_dep_time" isAtEnd={!isZoomedIn} style={styles.time}>
          {clockOfPass(dateTime)}
        </Field>
        <Field label="en_fallbacks_date" isAtEnd={!isZoomedIn} style={styles.time}>
          {dayOfPass(dateTime)}
        </Field>
      </View>
      <View style={styles.row}>
        <Place code={ticket.from} />
        <Icon name="planes_right_black" size={percentOfWidth(8)} color={Colors.primaryColor} />
        <Place code={ticket.to} isAtEnd />
      </View>
      <View style={styles.row}>
        <Field
          {...inOneLine}
          label="en_fallbacks_passenger"
          containerStyle={styles.passenger}
          style={styles.name}
        >
          {ticket.name}
        </Field>
        <Field label="en_fallbacks_seat_number" containerStyle={styles.seat}>
          {ticket.seat}
        </Field>
        <Field label="en_fallbacks_reservation_locator" isAtEnd>
          {ticket.reservationLocator}
        </Field>
      </View>
      <View style={styles.row}>
        <Field label="en_fallbacks_seq">{ticket.SEQ}</Field>
        <Field label="en_fallbacks_flight_number">{ticket.flightCode}</Field>
        <Field label="gate" isAtEnd={!paxRequests.length}>
          {ticket.gate}
        </Field>
        {paxRequests.length > 0 && (
          <Field
            label="en_fallbacks_service_request"
            isAtEnd
            numberOfLines={1}
            containerStyle={styles.requests}
            style={styles.codes}
          >
            {paxRequests.join(' | ')}
          </Field>
        )}
      </View>
      <View
        onLayout={({ nativeEvent: { layout } }) => onCodeEnd(layout.y + layout.height)}
        style={styles.codeArea}
      >
        {ticket.BCBP ? (
          <QrCode value={ticket.BCBP} size={CODE_SIZE} accessibilityLabel={translate('label_gate_code')} />
        ) : (
          <AppText style={styles.desk}>{translate(withoutCode)}</AppText>
        )}
      </View>
      {hasNote && (
        <HtmlText
          html={translate('en_fallbacks_boarding_pass_note')}
          tagsStyles={{ p: { textAlign: 'center', color: Colors.boardingPass.noteTextColor } }}
        />
      )}
    </>
  );
}

/** A browser can't shrink a text to fit; there a long name takes a second line. */
const inOneLine = Platform.OS !== 'web' && {
  numberOfLines: 1,
  adjustsFontSizeToFit: true,
  minimumFontScale: 0.5,
};

const CODE_SIZE = percentOfWidth(34);

const styles = StyleSheet.create({
  // A field without room beside the others goes to the next line, and isn't cut off.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: Dimensions.paddingDefault,
    rowGap: 8,
  },
  logo: { flexGrow: 1, flexBasis: isZoomedIn ? '100%' : 100, height: percentOfHeight(4.8) },
  label: {
    textTransform: 'uppercase',
    color: Colors.primaryColor,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textSmall,
  },
  value: { textTransform: 'uppercase', fontSize: Dimensions.textPass },
  atEnd: { textAlign: 'right' },
  time: { fontSize: Dimensions.textMedium },
  place: { flex: 1 },
  code: {
    fontSize: isZoomedIn
      ? Math.min(percentOfWidth(11), Dimensions.textUltraBig)
      : 1.5 * Dimensions.textUltraBig,
  },
  passenger: isZoomedIn ? { width: '100%' } : { flex: 1 },
  // The margin puts the name on one height with the large values beside it.
  name: { marginTop: 6, fontSize: Dimensions.textNormal },
  codes: { marginTop: 10, fontSize: Dimensions.textSmall },
  seat: { minWidth: percentOfWidth(20) },
  requests: { maxWidth: isZoomedIn ? '100%' : percentOfWidth(30) },
  // The area is as high before the code has come: otherwise the buttons below would move away under a finger.
  codeArea: { alignItems: 'center', justifyContent: 'center', minHeight: CODE_SIZE },
  // The button for the note lies on the lower right corner.
  desk: { paddingHorizontal: 48, textAlign: 'center', fontFamily: Fonts.KoHo_SemiBold },
});
