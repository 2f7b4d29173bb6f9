import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/app/core/constants/app';
import { getParam } from '@/app/core/facade';
import { SETTING } from '@/app/core/settings';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { patterns } from '@/forms/definitions/fields';
import { screenReader } from '@/platform/screenReader/screenReader';
import { addEmergency, get_emergency_success, getEmergency, updateEmergency } from '@/state/auth/actions';
import type { EmergencyContactBody, EmergencyContactRecord } from '@/state/auth/types';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Autocomplete } from '@/ui/fields/Autocomplete';
import { FieldLabel } from '@/ui/fields/FieldLabel';
import type { ValueReport } from '@/ui/fields/fieldReports';
import { InputCustom, type InputCustomProps } from '@/ui/fields/InputCustom';
import { PhoneInput } from '@/ui/fields/PhoneInput';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { AccountCard } from './AccountCard';
import { AccountRow } from './AccountRow';
import { EditButton } from './EditButton';
import { FormButtons } from './FormButtons';

const relations = () => getParam('relation_data') ?? App.relations;

/** The person whom the airline calls when something happens to the traveller. */
export function EmergencyContact() {
  const dispatch = useAppDispatch();
  const contact = useAppSelector(({ auth }) => auth.emergencyContacts[0]);
  const [isEditing, setEditing] = useState(false);
  const ask = useAsk();
  const header = translate('contact_emergency');

  useWhileSeen(() => {
    if (!contact) dispatch(getEmergency());
  });

  async function save(body: EmergencyContactBody) {
    const [answer] = await ask(contact ? updateEmergency(body) : addEmergency(body));
    if (answer && get_emergency_success.match(answer)) {
      setEditing(false);
      screenReader.say(translate('label_saved'));
    }
  }

  return (
    <AccountCard
      header={header}
      isEditing={isEditing}
      action={contact && !isEditing && <EditButton subject={header} onPress={() => setEditing(true)} />}
    >
      {isEditing && <ContactForm contact={contact} onCancel={() => setEditing(false)} onSave={save} />}
      {!isEditing && contact && (
        <>
          <AccountRow title={translate('surname').trim()}>{contact.contactLastName}</AccountRow>
          <AccountRow title={translate('first_name')}>{contact.contactFirstName}</AccountRow>
          <AccountRow title={translate('phone_number')}>{contact.emergencyPhoneNumber}</AccountRow>
          <AccountRow title={translate('relationship')}>
            {translate(relations()[contact.relationship] ?? '')}
          </AccountRow>
        </>
      )}
      {!isEditing && !contact && (
        <PressableArea onPress={() => setEditing(true)} style={styles.add}>
          <Icon name="add_round" size={Dimensions.iconNormal} color={Colors.primaryColor} />
          <AppText>{translate('add_contact_emergency')}</AppText>
        </PressableArea>
      )}
    </AccountCard>
  );
}

interface FormProps {
  contact: EmergencyContactRecord | undefined;
  onCancel: () => void;
  onSave: (body: EmergencyContactBody) => Promise<void>;
}

function ContactForm({ contact, onCancel, onSave }: FormProps) {
  const [body, setBody] = useState<EmergencyContactBody>({
    ContactLastName: contact?.contactLastName ?? '',
    ContactFirstName: contact?.contactFirstName ?? '',
    EmergencyPhoneNumber: contact?.emergencyPhoneNumber ?? '',
    EmergencyPhoneNumberCode: contact?.emergencyPhoneNumberCode ?? SETTING.defaultCountry,
    Relationship: contact?.relationship ?? '',
    emergencyContactId: contact?.emergencyContactId,
  });
  const valid = useRef<Record<string, boolean>>({});
  const [attempts, setAttempts] = useState(0);

  const take = (name: keyof EmergencyContactBody) => (value: string | undefined, report: ValueReport) => {
    valid.current[name] = report.valid;
    setBody((before) => ({ ...before, [name]: value ?? '' }));
  };
  const field = (name: keyof EmergencyContactBody, label: string): InputCustomProps => ({
    label: translate(label).trim(),
    defaultValue: body[name],
    onChangeText: take(name),
    forceValid: attempts,
    onSubmitEditing: save,
    typeInput: 'line',
  });

  function save() {
    setAttempts(attempts + 1);
    // Without a number there is nobody to call.
    if (Object.values(valid.current).includes(false) || !body.EmergencyPhoneNumber || !body.Relationship) {
      return;
    }
    void onSave(body);
  }

  return (
    <View style={styles.form}>
      <InputCustom {...field('ContactLastName', 'surname')} regex={patterns.name} starNotShow non_ascii />
      <InputCustom {...field('ContactFirstName', 'first_name')} regex={patterns.name} starNotShow non_ascii />
      <View>
        <FieldLabel text={translate('phone_number')} required />
        <PhoneInput
          {...field('EmergencyPhoneNumber', 'phone_number')}
          regex={patterns.phone}
          starNotShow
          emptyAble={attempts === 0}
          defaultCountryCode={body.EmergencyPhoneNumberCode}
          onChangeCountryCode={(code) => setBody((before) => ({ ...before, EmergencyPhoneNumberCode: code }))}
        />
      </View>
      <Autocomplete
        label={translate('relationship')}
        data={Object.entries(relations()).map(([value, key]) => ({ value, label: translate(key) }))}
        defaultValue={body.Relationship}
        valueChange={take('Relationship')}
        require
        requireLabel
        error={attempts > 0 && !body.Relationship && translate('input_required')}
        emptyAble={attempts === 0}
        typeInput="line"
      />
      <FormButtons onCancel={onCancel} onSave={save} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: Dimensions.paddingDefault, paddingTop: Dimensions.paddingDefault },
  add: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 52 },
});
