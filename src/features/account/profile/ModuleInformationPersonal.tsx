import { pick } from 'es-toolkit';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/app/core/constants/app';
import { ISO_DAY, parseDate, parseDay } from '@/app/core/dates';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { DefinedForm, type FormHandle } from '@/forms/DefinedForm';
import { getProfileSuccess, updateProfile } from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import type { UserProfile } from '@/state/auth/types';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { homeCountry, splitPhone } from '@/ui/fields/phoneNumbers';
import { AccountCard } from './AccountCard';
import { EditButton } from './EditButton';
import { FormButtons } from './FormButtons';

type Profile = Partial<UserProfile>;
type Subject = 'profile' | 'contact_info';

const personalFields = [
  'userTitle',
  'firstName',
  'middleName',
  'lastName',
  'birthDate',
  'userPassport',
  'nationalId',
] as const;

const { PersonalInformation, ContactInformation } = App.formInputDefinitionScreens;

const personalValues = (user: Profile): Profile => ({
  ...pick(user, [...personalFields]),
  birthDate: parseDay(user.birthDate)?.format(App.defaultDateFormat),
});

const getCountryCodeFromPhoneNumber = (phone = '') => splitPhone(phone, homeCountry).country.iso2;

const contactValues = (user: Profile): Profile => ({
  ...user,
  phoneNumberCode: user.phoneNumberCode ?? getCountryCodeFromPhoneNumber(user.phoneNumber),
  mobileNumberCode: user.mobileNumberCode ?? getCountryCodeFromPhoneNumber(user.mobileNumber),
});

/** What the forms hold, as the backend takes it. A day that the traveller hasn't touched stays as it is stored. */
function editedProfile(values: Profile): Profile {
  const { firstName = '', lastName = '', birthDate } = values;
  return {
    ...values,
    displayName: `${firstName} ${lastName}`,
    firstName: firstName.toUpperCase(),
    lastName: lastName.toUpperCase(),
    birthDate: parseDate(birthDate, App.defaultDateFormat)?.format(ISO_DAY) ?? birthDate,
  };
}

/** The traveller's details and addresses, to read and to change. */
export function ModuleInformationPersonal() {
  const user: Profile = useAppSelector(selectUser);
  const [edited, setEdited] = useState<Subject>();
  const ask = useAsk();
  if (!isFilled(user)) return null;

  async function save(values: Profile) {
    const [answer] = await ask(updateProfile({ user: editedProfile(values) }));
    // What couldn't be saved stays in the form.
    if (answer && getProfileSuccess.match(answer)) setEdited(undefined);
  }

  const card = (
    subject: Subject,
    form: typeof PersonalInformation | typeof ContactInformation,
    values: Profile,
  ) => (
    <ProfileCard
      // Another mode or another profile begins the form anew.
      key={`${subject}${edited === subject}${JSON.stringify(values)}`}
      subject={subject}
      definition={App.formInputDefinition[form]}
      values={values}
      isEditing={edited === subject}
      onEdit={setEdited}
      onSave={save}
    />
  );
  return (
    <View>
      {card('profile', PersonalInformation, personalValues(user))}
      {card('contact_info', ContactInformation, contactValues(user))}
    </View>
  );
}

interface CardProps {
  subject: Subject;
  definition: Parameters<typeof DefinedForm>[0]['definition'];
  values: Profile;
  isEditing: boolean;
  onEdit: (subject: Subject | undefined) => void;
  onSave: (values: Profile) => Promise<void>;
}

function ProfileCard({ subject, definition, values, isEditing, onEdit, onSave }: CardProps) {
  const form = useRef<FormHandle>(null);
  const [isValid, setValid] = useState(false);
  const header = translate(subject);

  async function save() {
    const verdict = await form.current?.submit();
    if (verdict?.isValid) await onSave(verdict.values);
  }

  return (
    <AccountCard
      header={header}
      action={!isEditing && <EditButton subject={header} onPress={() => onEdit(subject)} />}
    >
      <View style={isEditing && styles.form}>
        <DefinedForm
          ref={form}
          definition={definition}
          initialValues={values}
          isEditing={isEditing}
          onValidityChange={setValid}
        />
      </View>
      {isEditing && (
        <FormButtons canSave={isValid} onCancel={() => onEdit(undefined)} onSave={() => void save()} />
      )}
    </AccountCard>
  );
}

const styles = StyleSheet.create({ form: { paddingTop: Dimensions.paddingDefault } });
