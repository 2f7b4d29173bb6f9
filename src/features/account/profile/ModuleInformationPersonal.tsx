import { isEqual, pick, pickBy } from 'es-toolkit';
import { type RefObject, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/app/core/constants/app';
import { ISO_DAY, parseDate, parseDay } from '@/app/core/dates';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { DefinedForm, type FormHandle } from '@/forms/DefinedForm';
import { screenReader } from '@/platform/screenReader/screenReader';
import { getProfile, getProfileSuccess, updateProfile } from '@/state/auth/actions';
import { selectHasProfile, selectUser } from '@/state/auth/selectors';
import type { UserProfile } from '@/state/auth/types';
import { isFilled } from '@/state/emptyRecord';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { homeCountry, splitPhone } from '@/ui/fields/phoneNumbers';
import { Loaded } from '@/ui/Loaded';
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
  /** What was typed in the card that closed when the other one opened: it stands there again later. */
  const [drafts, setDrafts] = useState<Partial<Record<Subject, Profile>>>({});
  const form = useRef<FormHandle>(null);
  const ask = useAsk();
  const dispatch = useAppDispatch();
  const hasProfile = useAppSelector(selectHasProfile);
  const isLoading = useAppSelector(({ auth }) => auth.loading);
  const isMissing = isFilled(user) && !hasProfile && !isLoading;
  const load = () => dispatch(getProfile());
  useWhileSeen(() => {
    if (isMissing) load();
  });
  if (!isFilled(user)) return null;
  // What isn't known would be saved as empty.
  if (!hasProfile) {
    return (
      <Loaded data={undefined} problem={isMissing && translate('load_data_fail')} onRetry={load}>
        {() => null}
      </Loaded>
    );
  }
  const stored: Record<Subject, Profile> = {
    profile: personalValues(user),
    contact_info: contactValues(user),
  };

  function open(subject: Subject) {
    if (edited) {
      const isTyped = (value: unknown, name: string) =>
        !isEqual(value, stored[edited][name as keyof Profile]);
      setDrafts({ ...drafts, [edited]: pickBy(form.current?.getValues() ?? {}, isTyped) });
    }
    setEdited(subject);
  }

  function close() {
    if (edited) setDrafts({ ...drafts, [edited]: undefined });
    setEdited(undefined);
  }

  async function save(values: Profile) {
    const [answer] = await ask(updateProfile({ user: editedProfile(values) }));
    // What couldn't be saved stays in the form.
    if (!answer || !getProfileSuccess.match(answer)) return;
    close();
    screenReader.say(translate('label_saved'));
  }

  const card = (subject: Subject, name: typeof PersonalInformation | typeof ContactInformation) => (
    <ProfileCard
      key={subject}
      subject={subject}
      definition={App.formInputDefinition[name]}
      values={edited === subject ? { ...stored[subject], ...drafts[subject] } : stored[subject]}
      isEditing={edited === subject}
      form={form}
      onEdit={() => open(subject)}
      onCancel={close}
      onSave={save}
    />
  );
  return (
    <View>
      {card('profile', PersonalInformation)}
      {card('contact_info', ContactInformation)}
    </View>
  );
}

interface CardProps {
  subject: Subject;
  definition: Parameters<typeof DefinedForm>[0]['definition'];
  values: Profile;
  isEditing: boolean;
  /** Of the card that is being edited. */
  form: RefObject<FormHandle | null>;
  onEdit: () => void;
  onCancel: () => void;
  onSave: (values: Profile) => Promise<void>;
}

function ProfileCard({ subject, definition, values, isEditing, form, onEdit, onCancel, onSave }: CardProps) {
  const [isValid, setValid] = useState(false);
  const header = translate(subject);

  async function save() {
    const verdict = await form.current?.submit();
    if (verdict?.isValid) await onSave(verdict.values);
  }

  return (
    <AccountCard
      header={header}
      isEditing={isEditing}
      action={!isEditing && <EditButton subject={header} onPress={onEdit} />}
    >
      <View style={isEditing && styles.form}>
        <DefinedForm
          // Another mode or another profile begins the form anew.
          key={`${isEditing}${JSON.stringify(values)}`}
          ref={isEditing ? form : undefined}
          definition={definition}
          initialValues={values}
          isEditing={isEditing}
          onValidityChange={setValid}
          onSubmit={() => void save()}
        />
      </View>
      {isEditing && <FormButtons canSave={isValid} onCancel={onCancel} onSave={() => void save()} />}
    </AccountCard>
  );
}

const styles = StyleSheet.create({ form: { paddingTop: Dimensions.paddingDefault } });
