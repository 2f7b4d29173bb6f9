/*
 * Shows the first stored emergency contact in a card and lets it be changed or added in place. One
 * piece of state steers the card: while there is no edit it draws rows or an add button, and while
 * there is one it draws the form. The form holds what is typed and hands a body up only after its
 * own checks. Saving sends that body together with the one the edit began with. The edit ends on
 * success, and otherwise is laid over whatever the store holds by then.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import { withoutStrayBlanks } from '@/core/patterns';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { ACCOUNT_HOLDS_MS, useFresh } from '@/core/useFresh';
import { PhoneNumberInput } from '@/forms/DefinedForm';
import { patterns } from '@/forms/definitions/fields';
import { screenReader } from '@/platform/screenReader/screenReader';
import { contactBody } from '@/state/auth/accountChanges';
import { addEmergency, get_emergency_success, getEmergency, updateEmergency } from '@/state/auth/actions';
import { type Edit, laidOver } from '@/state/auth/edit';
import type { EmergencyContactBody } from '@/state/auth/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { keptEntries, useKeptState } from '@/state/resume';
import { useAsk } from '@/state/useAsk';
import { useLoading } from '@/state/useLoading';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Autocomplete } from '@/ui/fields/Autocomplete';
import { FieldLabel } from '@/ui/fields/FieldLabel';
import type { ValueReport } from '@/ui/fields/fieldReports';
import { InputCustom, type InputCustomProps } from '@/ui/fields/InputCustom';
import { Loaded } from '@/ui/Loaded';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { AccountCard } from './AccountCard';
import { AccountRow } from './AccountRow';
import { EditButton } from './EditButton';
import { FormButtons } from './FormButtons';

/**
 * Maps the stored value of a relationship to the key of its text. The parameter wins over the
 * app's own list, and both are read anew at each call.
 */
const relations = () => getParam('relation_data') ?? App.relations;

/** The person whom the airline calls when something happens to the traveller. */
export function EmergencyContact() {
  // The store is read through getState rather than from the render, because save needs the contact
  // as it stands after its request has been answered.
  const { getState } = useAppStore();
  const contacts = useAppSelector(({ auth }) => auth.emergencyContacts);
  // Undefined means that nobody is editing. Otherwise before is the contact as it was stored when
  // the form opened, and after is what the form is given to begin with.
  const [edit, setEdit] = useKeptState<Edit<EmergencyContactBody> | undefined>('contact', () => undefined);
  const { load, hasFailed } = useLoading();
  const ask = useAsk();
  const header = translate('contact_emergency');

  const refresh = () => void load(getEmergency());
  useFresh(refresh, [], ACCOUNT_HOLDS_MS);

  // Only the first contact counts. With an empty or missing list contactBody gets undefined, which
  // is the case when the add button opens the form.
  const stored = () => contactBody(getState().auth.emergencyContacts?.[0]);
  // Both halves begin equal, so an edit that was only opened carries no change.
  const open = () => setEdit({ before: stored(), after: stored() });

  async function save(changed: Edit<EmergencyContactBody>) {
    // An id in before means that there is a contact to update, and without one the contact is
    // added. The form can't touch the id, so before is enough to tell.
    const send = changed.before.emergencyContactId ? updateEmergency : addEmergency;
    const [answer] = await ask(send(changed));
    if (answer && get_emergency_success.match(answer)) {
      // Dropping the edit brings the rows back, which read the contact from the store.
      setEdit(undefined);
      screenReader.say(translate('label_saved'));
    } else {
      // Another contact may be stored by now. What was typed stays.
      setEdit({ before: stored(), after: laidOver(stored(), changed) });
    }
  }

  // The edit button needs a contact and no open form; with an empty list the add row opens the
  // form instead. The form's key is made from before: if a failed save finds another contact
  // stored, the key changes and the form is mounted anew, while an unchanged contact leaves it
  // standing.
  return (
    <AccountCard
      header={header}
      isEditing={!!edit}
      action={!!contacts?.length && !edit && <EditButton subject={header} onPress={open} />}
    >
      {edit ? (
        <ContactForm
          key={JSON.stringify(edit.before)}
          contact={edit.after}
          onCancel={() => setEdit(undefined)}
          onSave={(after) => void save({ ...edit, after })}
        />
      ) : (
        <Loaded data={contacts} problem={hasFailed && translate('not_loaded')} onRetry={refresh}>
          {([contact]) =>
            contact ? (
              <>
                <AccountRow title={translate('surname').trim()}>{contact.contactLastName}</AccountRow>
                <AccountRow title={translate('first_name')}>{contact.contactFirstName}</AccountRow>
                <AccountRow title={translate('phone_number')}>{contact.emergencyPhoneNumber}</AccountRow>
                <AccountRow title={translate('relationship')}>
                  {translate(relations()[contact.relationship]) || contact.relationship}
                </AccountRow>
              </>
            ) : (
              <PressableArea onPress={open} style={styles.add}>
                <Icon name="add_round" size={Dimensions.iconNormal} color={Colors.primaryColor} />
                <AppText>{translate('add_contact_emergency')}</AppText>
              </PressableArea>
            )
          }
        </Loaded>
      )}
    </AccountCard>
  );
}

/**
 * The fields a form input may write. The id is left out, so that no input can turn an update into
 * an addition.
 */
type Field = Exclude<keyof EmergencyContactBody, 'emergencyContactId'>;

interface FormProps {
  contact: EmergencyContactBody;
  onCancel: () => void;
  /**
   * Called with the tidied body, and only once every check in save has passed.
   */
  onSave: (body: EmergencyContactBody) => void;
}

/** The contact as it is saved. While somebody types, blanks stay: the one between two names is the last sign for a moment. */
const tidied = (body: EmergencyContactBody): EmergencyContactBody => ({
  ...body,
  ContactLastName: withoutStrayBlanks(body.ContactLastName),
  ContactFirstName: withoutStrayBlanks(body.ContactFirstName),
  EmergencyPhoneNumber: withoutStrayBlanks(body.EmergencyPhoneNumber),
});

function ContactForm({ contact, onCancel, onSave }: FormProps) {
  // The whole body is held here, with the id and the country code of the number, so that onSave
  // can pass it on without merging.
  const [body, setBody] = useKeptState('contact.typed', () => contact);
  // The last verdict of each field by name. It is a ref because a verdict alone needs no new
  // drawing. A field that hasn't reported has no entry and doesn't block saving.
  const valid = useRef<Record<string, boolean>>({});
  // Counts the presses on save. At 0 empty fields are tolerated; from 1 on the missing
  // relationship is named as required, and each new count reaches the inputs as forceValid.
  const [attempts, setAttempts] = useState(0);

  // Builds the change handler of one field. The verdict is noted before the value, and a cleared
  // value becomes an empty string. The body is updated from its previous state, so two changes in
  // a row don't undo each other.
  const take = (name: Field) => (value: string | undefined, report: ValueReport) => {
    valid.current[name] = report.valid;
    setBody((before) => ({ ...before, [name]: value ?? '' }));
  };
  const field = (name: Field, label: string): InputCustomProps => ({
    label: translate(label).trim(),
    defaultValue: body[name],
    onChangeText: take(name),
    forceValid: attempts,
    onSubmitEditing: save,
    typeInput: 'line',
  });

  // The count goes up even if the save is refused, since that makes the fields show what is wrong.
  // With an empty number on the first press, attempts goes from 0 to 1, emptyAble turns false and
  // onSave isn't called.
  function save() {
    setAttempts(attempts + 1);
    // Without a number there is nobody to call.
    if (Object.values(valid.current).includes(false) || !body.EmergencyPhoneNumber || !body.Relationship) {
      return;
    }
    onSave(tidied(body));
  }

  // An entry of relations is a pair of value and text key: the value goes into the body, the
  // translated key is what one reads. The country code has a handler of its own, as it comes
  // without a verdict.
  return (
    <View style={styles.form} {...keptEntries}>
      <InputCustom {...field('ContactLastName', 'surname')} regex={patterns.name} starNotShow non_ascii />
      <InputCustom {...field('ContactFirstName', 'first_name')} regex={patterns.name} starNotShow non_ascii />
      <View>
        <FieldLabel text={translate('phone_number')} required />
        <PhoneNumberInput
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
