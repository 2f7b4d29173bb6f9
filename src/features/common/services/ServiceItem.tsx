import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { App } from '@/app/core/constants/app';
import { toLowerSnakeCase } from '@/app/core/text';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { rawTranslate, translate } from '@/app/core/translation';
import { Images } from '@/assets/images/images';
import { useAppSelector } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { describeChosenService } from './chosenService';
import { openService, type ServiceContext } from './openService';
import { ServiceIcon } from './ServiceIcon';
import type { ServiceFlight, ServiceRow } from './serviceRow';

interface Props extends ServiceContext {
  item: ServiceRow;
}

interface ChosenProps {
  flight: ServiceFlight;
  text: string;
  plane: ImageSourcePropType;
}

/** A line that is too long ends before the seat "10-B", not within it. */
const UNBROKEN_HYPHEN = '-\u2060';

function ChosenOnTrip({ flight: { flight }, text, plane }: ChosenProps) {
  return (
    <View style={styles.trip}>
      <View style={styles.route}>
        <AppText style={styles.airport}>{flight.from.code}</AppText>
        <Image source={plane} style={styles.plane} />
        <AppText style={styles.airport}>{flight.to.code}</AppText>
      </View>
      {text !== '' && <AppText style={styles.choice}>{text.replaceAll('-', UNBROKEN_HYPHEN)}</AppText>}
    </View>
  );
}

/** One service of a list, with what is chosen of it. */
export function ServiceItem({ item, ...context }: Props) {
  const { departureFlight, arrivalFlight, passengers } = context;
  const chooseAncillary = useAppSelector(({ service }) => service.chooseAncillary);
  const seatsChoose = useAppSelector(({ service }) => service.seatsChoose);
  const CardInsurance = useAppSelector(({ service }) => service.CardInsurance);
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;

  if (!departureFlight && !arrivalFlight) return null;

  const isInsurance = item.key === App.keyCardService.CardInsurance;
  const isMultiCity = passengers.some((passenger) => passenger.isMultiCityBooking);
  const chosen = describeChosenService(
    item.key,
    { chooseAncillary, seatsChoose, CardInsurance },
    isMultiCity,
  );
  const isChosen = chosen.departure !== '' || chosen.arrival !== '' || (isInsurance && chosen.amount !== 0);
  const textKey = toLowerSnakeCase(item.key);

  return (
    <Card style={styles.card}>
      <PressableArea onPress={() => openService(item, context)} style={styles.row}>
        <ServiceIcon uri={item.uri} size={36} />
        <View style={styles.text}>
          <AppText style={styles.title}>{rawTranslate(`ancillary_item_card_title_${textKey}`)}</AppText>
          {item.subTitle && (
            <AppText style={styles.subtitle}>
              {rawTranslate(`ancillary_item_card_subtitle_${textKey}`)}
            </AppText>
          )}
          {item.hasPackageItem && (
            <View style={styles.included}>
              <CheckCircle isChecked size={14} />
              <AppText style={styles.subtitle}>{translate('included')}</AppText>
            </View>
          )}
          <ServiceIcon uri={item.logo} size={28} />
        </View>
        {isChosen && <AppText style={styles.price}>{format(chosen.amount)}</AppText>}
        <Icon name="cheveron-right" size={14} color={Colors.gray} />
      </PressableArea>
      {isChosen && (
        <View style={styles.trips}>
          {departureFlight && (
            <ChosenOnTrip
              flight={departureFlight}
              text={chosen.departure}
              plane={isInsurance ? Images.planesIcon : App.iconFlight}
            />
          )}
          {arrivalFlight && !isInsurance && (
            <ChosenOnTrip flight={arrivalFlight} text={chosen.arrival} plane={App.iconFlight} />
          )}
        </View>
      )}
      {!item.show && item.maskedIfNotAvailable && <View pointerEvents="none" style={styles.mask} />}
    </Card>
  );
}

const { serviceItem } = Colors.chooseService;

const styles = StyleSheet.create({
  card: { marginHorizontal: Dimensions.paddingDefault, marginBottom: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 72, padding: 12 },
  mask: {
    ...StyleSheet.absoluteFill,
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.txtMainColor,
    opacity: 0.5,
  },
  text: { flex: 1 },
  title: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textMedium, color: Colors.txtMainColor },
  subtitle: { fontSize: Dimensions.textSmall },
  included: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 2 },
  price: {
    fontFamily: Fonts.JambonoVN_Medium,
    fontSize: Dimensions.textNormal,
    color: serviceItem.priceColor,
  },
  trips: {
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 12,
    paddingVertical: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.border,
  },
  trip: { flex: 1, gap: 2 },
  route: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  airport: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall },
  plane: { width: 14, height: 14, tintColor: serviceItem.planeIconColor },
  choice: { fontSize: Dimensions.textSmall },
});
