import { App } from '@/app/core/constants/app';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { NavigationService, type ScreenProps } from '@/app/core/navigation';
import { rawTranslate, translate } from '@/app/core/translation';
import type { ServicePassenger } from '@/features/common/services/serviceRow';
import { useAppSelector } from '@/state/hooks';
import { Background } from '@/ui/Background';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import type { ChooserProps } from './chooser';
import { MultiCityBookingBaseAncillaryChooser } from './MultiCityBookingBaseAncillaryChooser';
import { MultiCityBookingMealChooser } from './MultiCityBookingMealChooser';
import { MultiCityBookingSeatChooser } from './MultiCityBookingSeatChooser';
import type { MultiCityServiceRow } from './serviceRows';
import { useServicedTrip } from './tripFlights';

export interface MultiCityServiceScreenParams {
  item: MultiCityServiceRow;
  typeCall?: TypeCall | false;
  /** Translation key. */
  headerTitle?: string;
  /** Those of a reservation who can still choose. */
  passengers?: readonly ServicePassenger[];
}

function chooserOf(key: string) {
  if (key === App.keyCardService.CardSeat) return MultiCityBookingSeatChooser;
  return key === App.keyCardService.Meal ? MultiCityBookingMealChooser : MultiCityBookingBaseAncillaryChooser;
}

/** One service for all flights of a trip. */
export function MultiCityBookingAncillaryBaseScreen({
  route,
  navigation,
}: ScreenProps<'MultiCityBookingAncillaryBaseScreen'>) {
  const { item, typeCall, headerTitle, passengers } = route.params;
  const trip = useServicedTrip(passengers);
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  const close = () => NavigationService.goBack(navigation);
  const Chooser = chooserOf(item.key);
  const chooser: ChooserProps = {
    item,
    trip,
    flow: typeCall || TYPE_CALL.MULTI_CITY_BOOKING,
    navigation,
    format,
    close,
  };
  return (
    <Background>
      <HeaderBottomSheet
        title={headerTitle ? translate(headerTitle) : rawTranslate('choose_ancillary_service_title')}
        hasCloseButton
        marginTopIOS
        onPress={close}
      />
      <Chooser {...chooser} />
    </Background>
  );
}
