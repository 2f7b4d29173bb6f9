/*
 * Lets a passenger pick service requests from a sheet that a checkbox opens. The choices come from
 * a remote parameter, joined by code with form.serviceRequests, and the picked ones are kept in
 * the form value as an array of whole entries, with label and key beside the code. Nothing that
 * was picked lives in local state.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { RemoteParameters } from '@/core/airline/parameters';
import { getParam } from '@/core/facade';
import type { ServiceRequest } from '@/core/records/serviceRequests';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { percentOfHeight } from '@/core/theme/screen';
import { CheckBox } from '@/ui/fields/CheckBox';
import { ChoicesSheet } from './ChoicesSheet';
import { inFrame } from './FieldFrame';
import type { BoundField, FieldProps } from './formField';

interface ChosenRequest {
  label: string;
  value: string;
  key: string;
  serviceRequest: ServiceRequest;
}

/** What the parameter lists and the reservation system knows, in the parameter's order. */
function offeredRequests({ field, form }: FieldProps): ChosenRequest[] {
  const listed: unknown = getParam(field.lookUpParameter as keyof RemoteParameters);
  // A parameter that is missing or no list offers nothing, so the sheet opens without choices.
  if (!Array.isArray(listed)) return [];
  return listed.flatMap((entry: { code?: string; keyLanguage?: string } | null) => {
    const serviceRequest = form.serviceRequests?.find(({ code }) => code === entry?.code);
    if (!serviceRequest) return [];
    const { code, key } = serviceRequest;
    return { label: translate(entry?.keyLanguage), value: code, key, serviceRequest };
  });
}

export const ServiceRequestsField = inFrame((props) => {
  const { field, bound } = props;
  // This says only whether the sheet is open: unticking the box closes it and leaves the chosen
  // requests as they are.
  const [isAsking, setIsAsking] = useState(false);

  return (
    <>
      <CheckBox
        label={translate(field.checkboxLabel)}
        isChecked={isAsking}
        onCheckedChange={setIsAsking}
        styleContainer={styles.checkBox}
        styleLabel={bound.error && styles.invalid}
      />
      {isAsking && <RequestsSheet offered={offeredRequests(props)} bound={bound} />}
    </>
  );
}, true);

function RequestsSheet({ offered, bound }: { offered: ChosenRequest[]; bound: BoundField }) {
  const chosen: ChosenRequest[] = Array.isArray(bound.value) ? bound.value : [];
  const isChosen = (code: string) => chosen.some(({ value }) => value === code);
  // Pressing a code turns it on or off: with A chosen, B gives [A, B], and A again gives [B]. A
  // new array is needed each time, since write compares it with the bound one and would take a
  // changed original for no change.
  const toggle = (code: string) =>
    bound.write(
      isChosen(code)
        ? chosen.filter(({ value }) => value !== code)
        : [...chosen, ...offered.filter(({ value }) => value === code)],
    );

  // Not every airline has keys for them.
  const choices = offered.map(({ value, label }) => ({ key: value, label }));
  return <ChoicesSheet bound={bound} groups={[{ choices }]} isChosen={isChosen} onPress={toggle} />;
}

const styles = StyleSheet.create({
  checkBox: { paddingVertical: percentOfHeight(1) },
  invalid: { color: Colors.dangerous, textDecorationLine: 'underline' },
});
