import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/app/core/constants/app';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { flows } from '@/app/core/constants/flows';
import { NavigationService } from '@/app/core/navigation';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { DefinedForm, type FormHandle } from '@/forms/DefinedForm';
import { get_reservation, get_reservation_success } from '@/state/myBooking/actions';
import { useAsk } from '@/state/useAsk';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';

interface Lookup {
  codeReservation?: string;
  lastName?: string;
  firstName?: string;
}

const inCapitals = (text = '') => text.trim().toUpperCase();

/** Finds a booking by its code and a traveller's name. */
export function ModuleForm({ navigation, route }: ModuleProps) {
  const typeCall: TypeCall = route?.params?.typeCall ?? TYPE_CALL.MY_BOOKING;
  const { isForServices } = flows[typeCall];
  const form = useRef<FormHandle>(null);
  const [isValid, setValid] = useState(false);
  const ask = useAsk();

  async function find() {
    const verdict = await form.current?.submit();
    if (!verdict?.isValid) return;
    const { codeReservation, lastName, firstName }: Lookup = verdict.values;
    const [answer] = await ask(
      get_reservation({
        reservation: inCapitals(codeReservation),
        lastName: inCapitals(lastName),
        firstName: inCapitals(firstName),
        typeCall,
      }),
    );
    if (answer && get_reservation_success.match(answer)) {
      const flow = answer.payload.typeCall as TypeCall;
      NavigationService.navigate('InfoTrip', { typeCall: flow }, navigation);
    }
  }

  return (
    <View style={styles.module}>
      <Heading>{translate(isForServices ? 'description_more_ancillary' : 'title_myflight')}</Heading>
      {isForServices && <AppText>{translate('tutorial_more_ancillary')}</AppText>}
      <Card style={styles.card}>
        <DefinedForm
          ref={form}
          definition={App.formInputDefinition[App.formInputDefinitionScreens.MyBooking]}
          onValidityChange={setValid}
        />
        <Button
          title={isForServices ? undefined : translate('search')}
          disabled={!isValid}
          onPress={() => void find()}
        />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  module: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  card: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
});
