import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { getParam } from '@/app/core/facade';
import type { RemoteParameters } from '@/app/core/parameters';
import { Colors } from '@/app/core/theme/colors';
import { percentOfHeight, percentOfWidth } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import type { ServiceRequest } from '@/state/service/types';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { CheckBox } from '@/ui/fields/CheckBox';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { fieldStyles } from '@/ui/fields/fieldStyles';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { AppText } from '@/ui/text/AppText';
import { FieldFrame } from './FieldFrame';
import { type BoundField, type FieldProps, useFormField } from './formField';

interface ChosenRequest {
  label: string;
  value: string;
  key: string;
  serviceRequest: ServiceRequest;
}

/** What the parameter lists and the reservation system knows, in the parameter's order. */
function offeredRequests({ field, form }: FieldProps): ChosenRequest[] {
  const listed: unknown = getParam(field.lookUpParameter as keyof RemoteParameters);
  if (!Array.isArray(listed)) return [];
  return listed.flatMap((entry: { code?: string; keyLanguage?: string } | null) => {
    const serviceRequest = form.serviceRequests?.find(({ code }) => code === entry?.code);
    if (!serviceRequest) return [];
    const { code, key } = serviceRequest;
    return { label: translate(entry?.keyLanguage), value: code, key, serviceRequest };
  });
}

export function ServiceRequestsField(props: FieldProps) {
  const { field } = props;
  const bound = useFormField(props);
  const [isAsking, setIsAsking] = useState(false);

  return (
    <FieldFrame {...props} bound={bound} isBelow>
      <CheckBox
        label={translate(field.checkboxLabel)}
        isChecked={isAsking}
        onCheckedChange={setIsAsking}
        styleContainer={styles.checkBox}
        styleLabel={bound.error && styles.invalid}
      />
      {isAsking && <RequestsSheet offered={offeredRequests(props)} bound={bound} />}
    </FieldFrame>
  );
}

function RequestsSheet({ offered, bound }: { offered: ChosenRequest[]; bound: BoundField }) {
  const chosen: ChosenRequest[] = Array.isArray(bound.value) ? bound.value : [];
  const isChosen = ({ key }: ChosenRequest) => chosen.some((entry) => entry.key === key);
  const toggle = (request: ChosenRequest) =>
    bound.write(isChosen(request) ? chosen.filter(({ key }) => key !== request.key) : [...chosen, request]);

  return (
    <BootSheet
      coverScreen
      title={bound.shared.label || bound.shared.placeholder}
      titleBtn={translate('confirm')}
      renderBase={(open) => (
        <PressableArea onPress={open} style={styles.trigger}>
          {chosen.length === 0 && (
            <AppText style={fieldStyles.placeholder}>{bound.shared.placeholder}</AppText>
          )}
          {chosen.map(({ key, label }) => (
            <AppText key={key}>{label}</AppText>
          ))}
        </PressableArea>
      )}
      renderContent={() => (
        <ScrollView style={styles.list}>
          {offered.length === 0 && <AppText style={styles.row}>{translate('label_nothing_offered')}</AppText>}
          {offered.map((request) => (
            <PressableArea
              key={request.key}
              accessibilityRole="checkbox"
              aria-checked={isChosen(request)}
              onPress={() => toggle(request)}
              style={styles.row}
            >
              <CheckCircle isChecked={isChosen(request)} />
              <AppText style={styles.label}>{request.label}</AppText>
            </PressableArea>
          ))}
        </ScrollView>
      )}
    />
  );
}

const styles = StyleSheet.create({
  checkBox: { paddingVertical: percentOfHeight(1) },
  invalid: { color: Colors.dangerous, textDecorationLine: 'underline' },
  trigger: { minHeight: 44, justifyContent: 'center', rowGap: 4 },
  list: { width: '100%' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: percentOfWidth(3),
    padding: percentOfWidth(4),
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayLight,
  },
  label: { flex: 1 },
});
