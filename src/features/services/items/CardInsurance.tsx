/*
 * Holds the yes or no to the insurance locally until the footer's button is pressed. The module
 * changes `isWanted`, the footer's price follows at once, and `confirm` reports the answer and
 * closes the card. There is no walk through passengers or trips, so no tab bar is passed.
 */
import { pageOf } from '@/core/constants/pages';
import { translate } from '@/core/texts/translation';
import type { ServiceCardProps } from '@/features/common/services/serviceCard';
import { getDisplayingChargeAmountPropertyName } from '@/state/booking/prices';
import { useAppSelector } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { MainPageService } from '../frame/MainPageService';
import type { InsuranceModuleProps } from './InsuranceModule';

/** The card of the one insurance for everybody and the whole journey. Only its own button stores the choice. */
export function CardInsurance(card: ServiceCardProps) {
  const { item, typeCall, navigation, noFooter, format, community, close } = card;
  const offer = useAppSelector(({ service }) => service.insurance);
  // An insurance counts as chosen once the stored record has a purchase key.
  const isChosen = useAppSelector(({ service }) => Boolean(service.CardInsurance.purchaseKey));
  // The stored choice is the starting value; presses then change this copy, so leaving without
  // confirming reports nothing.
  const [isWanted, setIsWanted] = useKeptState('card.pressed', () => isChosen);
  // The amount sits under a property whose name is looked up at run time. A missing offer or
  // amount counts as 0.
  const price = offer?.chargeAmount?.[getDisplayingChargeAmountPropertyName()] ?? 0;
  const module: InsuranceModuleProps = { isWanted, onChange: setIsWanted };

  function confirm() {
    // A no is reported just like a yes, so that an earlier yes can be withdrawn.
    community(item.key, isWanted);
    close();
  }

  return (
    <MainPageService
      pageName={pageOf('CardInsurance', typeCall)}
      navigation={navigation}
      moduleProps={{ TravelInsuranceSystem: module }}
      noFooter={noFooter}
      footerTab={{
        titleFooter: translate('insurrance'),
        imgLogo: item.uri,
        price: format(isWanted ? price : 0),
        onPressConfirm: confirm,
      }}
    />
  );
}
