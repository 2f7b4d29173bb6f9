import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FormDefinition } from '@/core/records/form';
import { trimUnicode } from '@/core/text';
import { Dimensions } from '@/core/theme/dimensions';
import { DefinedForm, type FormHandle } from '@/forms/DefinedForm';
import { useAppSelector } from '@/state/hooks';
import { otherSpellingOf, type Surname } from '@/state/myBooking/eitherSpelling';
import { keptEntries } from '@/state/resume';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { Heading } from '@/ui/text/Heading';

/** The fields by which backends find a booking: in capitals, and empty where the form doesn't ask. */
interface BookingNames extends Surname {
  reservation: string;
  firstName: string;
}

interface Props {
  title: string;
  /** Stands between the title and the form. */
  note?: ReactNode;
  definition: FormDefinition | undefined;
  /** The code of the booking, where it is known already. Another one begins the form anew. */
  code?: string;
  /** The button's words, where they aren't the usual ones. */
  action?: string;
  /** Whoever looked a booking up here has done with it what they came for. */
  isDone?: boolean;
  /** Looks the booking up; `airport` is there only where the form asks for it. */
  onSubmit: (names: BookingNames, airport?: string) => unknown;
}

const inCapitals = (text = '') => text.trim().toUpperCase();

/** Asks for the code of a booking and the name of somebody who travels on it. */
export function BookingLookup({ title, note, definition, code, action, isDone, onSubmit }: Props) {
  const form = useRef<FormHandle>(null);
  // The field itself writes "Muller" for "Müller" once it is left.
  const surname = useRef('');
  const [isValid, setValid] = useState<boolean>();
  // Whoever was logged out unasked is still the one whose turn it is.
  const person = useAppSelector(({ auth }) => auth.owner || auth.awaited);
  // A code goes with the person to whom it was given: the next one at the device has their own.
  const given = useRef({ code, person });
  if (given.current.code !== code) given.current = { code, person };
  const known = given.current.person === person ? code : undefined;

  // The page stays open behind the others, also for whoever uses the device next.
  useEffect(() => {
    if (isDone) form.current?.reset({});
  }, [isDone]);

  async function submit() {
    const verdict = await form.current?.submit();
    if (!verdict?.isValid) return;
    const { codeReservation, lastName, firstName, airport } = verdict.values;
    await onSubmit(
      {
        reservation: inCapitals(codeReservation),
        lastName: inCapitals(lastName),
        otherLastName: otherSpellingOf(surname.current),
        firstName: inCapitals(firstName),
      },
      airport,
    );
  }

  return (
    // Code and name open the booking to anybody, so nothing brings them back; no new version has to wait for them either.
    <View style={styles.module} {...keptEntries}>
      <Heading>{title}</Heading>
      {note}
      <Card style={styles.card}>
        <DefinedForm
          key={`${person} ${known}`}
          ref={form}
          initialValues={known ? { codeReservation: known } : undefined}
          definition={definition}
          onValueChanged={(key, value) => {
            const typed = String(value ?? '');
            if (key === 'lastName' && typed !== trimUnicode(surname.current)) surname.current = typed;
          }}
          onValidityChange={setValid}
          onSubmit={() => void submit()}
        />
        {/* The button stands below the fields, which may still be on their way. */}
        {isValid !== undefined && <Button title={action} disabled={!isValid} onPress={() => void submit()} />}
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  module: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  card: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
});
