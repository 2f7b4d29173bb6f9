/*
 * Shows a tick box that unfolds a row of amounts, and files the amount pressed as an ancillary
 * choice in the service state. The amounts come from the stored offers, and pressing one replaces
 * the list under App.Canopo in chooseAncillary with that single entry. Which amount is marked is
 * worked out from the store at each drawing; only whether the card is unfolded is kept here.
 * Folding the card takes the contribution back.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import packagedPicture from '@/assets/images/canopo.png';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import type { AncillaryOption } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { amountOf } from '@/state/booking/prices';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setAncillary } from '@/state/service/actions';
import type { AncillaryChoice, ServiceState } from '@/state/service/types';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { CheckDotCircle } from '@/ui/fields/CheckDotCircle';
import { AppText } from '@/ui/text/AppText';

/** The contributions that the way out offers, else those of the way back. */
function findContributions({ departureFlight, arrivalFlight }: ServiceState['ancillary']) {
  // The journey number goes along with the items, since createContribution files the choice under
  // the journey that offers it: 1 for the way out, 2 for the way back. With no offer for either,
  // the list is empty and the card isn't drawn.
  const outbound = departureFlight?.categories[App.Canopo];
  return outbound
    ? { items: outbound, journey: 1 }
    : { items: arrivalFlight?.categories[App.Canopo] ?? [], journey: 2 };
}

/** The choice of a contribution, which is given once for the whole booking, not by every passenger. */
const createContribution = (item: AncillaryOption, journey: number): AncillaryChoice => ({
  passenger: { index: 1 },
  key: item.key,
  purchaseKey: item.purchaseKey,
  ancillaryItem: item.ancillaryItem,
  ancillaryCharges: item.ancillaryCharges,
  ancillaryCharge: item.ancillaryCharges[0],
  journey: { index: journey },
});

/**
 * Reads the same first charge that createContribution stores as ancillaryCharge. Options and
 * choices both carry ancillaryCharges, so isSameContribution can compare one with the other.
 */
const givenWith = ({ ancillaryCharges }: Pick<AncillaryOption, 'ancillaryCharges'>) =>
  amountOf(ancillaryCharges[0], 'baseAmount');

/** Whether a contribution is the chosen one, whose keys may be others in each answer. */
const isSameContribution = (item: AncillaryOption, chosen: AncillaryChoice) =>
  item.ancillaryItem.key === chosen.ancillaryItem.key && givenWith(item) === givenWith(chosen);

/** Offers a contribution that makes up for the flight's carbon. */
export function Canopo() {
  const dispatch = useAppDispatch();
  const offers = useAppSelector(({ service }) => service.ancillary);
  const chooseAncillary = useAppSelector(({ service }) => service.chooseAncillary);
  // Without a formatter in the state, amounts are shown as plain numbers.
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  const language = useAppSelector(({ system }) => system.language);
  // The first entry is enough, because choose below stores a list of one contribution or an empty
  // one.
  const chosen = chooseAncillary[App.Canopo]?.[0];
  // A contribution chosen earlier makes the card start unfolded. The value is read at the first
  // drawing only, so later changes in the store neither fold nor unfold it.
  const [isOpen, setIsOpen] = useState(Boolean(chosen));

  const { items, journey } = findContributions(offers);
  // This has to stay below the hooks, which must run in the same order whether or not there are
  // offers.
  if (!items.length) return null;

  // The record passed on holds the choices of all services, so the others are spread in and just
  // the Canopo list is replaced.
  const choose = (contributions: AncillaryChoice[]) =>
    dispatch(setAncillary({ chooseAncillary: { ...chooseAncillary, [App.Canopo]: contributions } }));

  function toggle() {
    setIsOpen(!isOpen);
    // Here isOpen still has its value from before the press, so true means that the card is being
    // folded. Unfolding chooses nothing by itself.
    if (isOpen && chosen) choose([]);
  }

  // A missing parameter, or one without a picture for the current language, leads to the packaged
  // picture.
  const address = getParam('canopo_image')?.[language];
  return (
    <Card style={styles.card}>
      <PressableArea
        accessibilityRole="checkbox"
        aria-checked={isOpen}
        onPress={toggle}
        style={styles.header}
      >
        <CheckDotCircle isChecked={isOpen} />
        <AppText style={styles.title}>{translate('join_hands')}</AppText>
        <Image
          source={address ? { uri: address } : packagedPicture}
          resizeMode="contain"
          style={styles.picture}
        />
      </PressableArea>
      {isOpen && (
        <>
          <AppText style={styles.text}>{translate('called_upon')}</AppText>
          <View style={styles.amounts} role="radiogroup">
            {items.map((item) => {
              // The active amount can't be pressed again; it is given up by folding the card or by
              // pressing another, which replaces it.
              const isActive = chosen !== undefined && isSameContribution(item, chosen);
              // The formatted amount breaks at its first plain space, so that "5 USD" puts the
              // currency below the number.
              return (
                <PressableArea
                  key={item.key}
                  accessibilityRole="radio"
                  aria-checked={isActive}
                  disabled={isActive}
                  onPress={() => choose([createContribution(item, journey)])}
                  style={[styles.amount, isActive && styles.active]}
                >
                  <AppText style={styles.number}>{format(givenWith(item)).replace(' ', '\n')}</AppText>
                </PressableArea>
              );
            })}
          </View>
        </>
      )}
    </Card>
  );
}

/**
 * The border keeps its width in both states, so choosing an amount changes colours without
 * shifting its neighbours.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: Dimensions.paddingDefault, marginBottom: Dimensions.paddingDefault, padding: 12 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium },
  picture: { width: 84, height: 40 },
  text: { marginVertical: 10 },
  amounts: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  amount: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 84,
    minHeight: 48,
    paddingHorizontal: 10,
    borderWidth: 1.5,
    borderColor: Colors.border,
    borderRadius: Dimensions.borderRadius,
  },
  active: { borderColor: Colors.primaryColor, backgroundColor: '#E3F1F2' },
  number: { textAlign: 'center', fontFamily: Fonts.JambonoVN_Medium, color: Colors.primaryColor },
});
