import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/app/core/constants/app';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { showModal } from '@/app/core/facade';
import { NavigationService } from '@/app/core/navigation';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { webCheckInAddress } from '@/features/common/webCheckIn';
import { DefinedForm, type FormHandle } from '@/forms/DefinedForm';
import { check_in_reservation, check_in_reservation_success } from '@/state/checkIn/actions';
import type { CheckInReservation } from '@/state/checkIn/types';
import { useAsk } from '@/state/useAsk';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { Heading } from '@/ui/text/Heading';

interface Entries {
  codeReservation?: string;
  lastName?: string;
  firstName?: string;
  airport?: string;
}

const inCapitals = (text = '') => text.trim().toUpperCase();

/** Why nobody can check in for this booking here. */
function refusalFor({ journeys, isOciAllowed }: CheckInReservation): string | undefined {
  if (journeys.every(({ reservationStatus }) => reservationStatus.cancelled))
    return 'ThisReservationIsCancelled';
  // The older backend says nothing about agencies.
  return isOciAllowed === false ? 'oci_unsupported' : undefined;
}

/** Finds the booking that somebody wants to check in for. */
export function CheckInForm({ navigation, route }: ModuleProps) {
  const form = useRef<FormHandle>(null);
  const [isValid, setValid] = useState(false);
  const ask = useAsk();

  async function find() {
    const verdict = await form.current?.submit();
    if (!verdict?.isValid) return;
    const { codeReservation, lastName, firstName, airport }: Entries = verdict.values;
    const lookup = {
      reservation: inCapitals(codeReservation),
      lastName: inCapitals(lastName),
      firstName: inCapitals(firstName),
      typeCall: route?.params?.typeCall ?? TYPE_CALL.CHECKIN_MORE_ANCILLARY,
      departureAirport: airport,
    };
    if (webCheckInAddress()) {
      NavigationService.navigate('CheckInWeb', lookup, navigation);
      return;
    }
    const [answer] = await ask(check_in_reservation(lookup));
    if (!answer || !check_in_reservation_success.match(answer)) return;
    const refusal = refusalFor(answer.payload);
    if (refusal) {
      const [title, content] = ['error', refusal].map((key) => translate(key));
      showModal({ status: true, title, content, isShowBtnRight: false });
    } else NavigationService.navigate('CheckInChooseFlight', undefined, navigation);
  }

  return (
    <View style={styles.module}>
      <Heading>{translate('description_checkin')}</Heading>
      <Card style={styles.card}>
        <DefinedForm
          ref={form}
          definition={App.formInputDefinition[App.formInputDefinitionScreens.CheckIn]}
          onValidityChange={setValid}
        />
        <Button disabled={!isValid} onPress={() => void find()} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  module: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  card: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
});
