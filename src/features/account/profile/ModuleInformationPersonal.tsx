import { type RefObject, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { countriesToIos2 } from '@/core/constants/countries';
import { parseDate, parseDay, toDay } from '@/core/dates';
import type { UserProfile } from '@/core/records/account';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useWhileSeen } from '@/core/useWhileSeen';
import { DefinedForm, type FormHandle } from '@/forms/DefinedForm';
import { useGuard } from '@/frame/hooks/useGuard';
import { useQuestionOverPage } from '@/frame/hooks/useQuestionOverPage';
import { screenReader } from '@/platform/screenReader/screenReader';
import { getProfile, getProfileSuccess, updateProfile } from '@/state/auth/actions';
import { changesIn, withUntouched } from '@/state/auth/edit';
import { selectHasProfile, selectUser } from '@/state/auth/selectors';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';
import { keptEntries, useKept, useKeptState } from '@/state/resume';
import { useAsk } from '@/state/useAsk';
import { useLoading } from '@/state/useLoading';
import { findPhoneCountry, homeCountry, splitPhone } from '@/ui/fields/phoneNumbers';
import { Loaded } from '@/ui/Loaded';
import { AccountCard } from './AccountCard';
import { EditButton } from './EditButton';
import { FormButtons } from './FormButtons';

/** The profile as the forms hold it: the birth date is written as people write it. */
type Profile = Partial<Omit<UserProfile, 'birthDate'>> & { birthDate?: string };
const subjects = ['profile', 'contact_info'] as const;
type Subject = (typeof subjects)[number];
type Drafts = Partial<Record<Subject, Profile>>;

interface Edited {
  subject: Subject;
  before: Profile;
}

const { PersonalInformation, ContactInformation } = App.formInputDefinitionScreens;

/** The profile as the forms begin with it. It is the whole one, since an airline may ask for anything on either card. */
function asEntered(user: Profile): Profile {
  // Numbers that are written as one dials them at home mostly are those of the owner's country.
  const own = findPhoneCountry(countriesToIos2[user.userCountry?.code ?? '']) ?? homeCountry;
  const getCountryCodeFromPhoneNumber = (phone = '') => splitPhone(phone, own).country.iso2;
  return {
    ...user,
    birthDate: parseDay(user.birthDate)?.format(App.defaultDateFormat),
    phoneNumberCode: user.phoneNumberCode ?? getCountryCodeFromPhoneNumber(user.phoneNumber),
    mobileNumberCode: user.mobileNumberCode ?? getCountryCodeFromPhoneNumber(user.mobileNumber),
  };
}

/** What a form holds, as the backend takes it. */
const asStored = (values: Profile): Partial<UserProfile> => {
  const born = parseDate(values.birthDate, App.defaultDateFormat);
  return { ...values, birthDate: born && toDay(born) };
};

/** The traveller's details and addresses, to read and to change. */
export function ModuleInformationPersonal() {
  const user: Profile = useAppSelector(selectUser);
  const hasProfile = useAppSelector(selectHasProfile);
  /** The open card, and what its form began with: the profile may change elsewhere meanwhile. */
  const [edited, setEdited] = useKeptState<Edited | undefined>('edited', () => undefined);
  const before = useKept('drafts', allDrafts);
  /** What was typed in the card that closed when the other one opened: it stands there again later. */
  const [drafts, setDrafts] = useState<Drafts>(before ?? {});
  const form = useRef<FormHandle>(null);
  const ask = useAsk();
  const { load, hasFailed } = useLoading();
  const refresh = () => void load(getProfile());
  useWhileSeen(refresh);
  /** What was typed in either card, the open one included. */
  function allDrafts(): Drafts {
    // An untouched form may write a number or a name in its own way.
    const after = form.current?.isChanged() && form.current.getValues();
    return edited && after
      ? { ...drafts, [edited.subject]: changesIn({ before: edited.before, after }) }
      : drafts;
  }

  const isTyped = (draft: Profile = {}) => Object.keys(draft).length > 0;
  const wouldLose = () => Object.values(allDrafts()).some(isTyped);
  useGuard(isFilled(user) ? { question: 'confirm_out_form', wouldLose } : undefined, useQuestionOverPage());

  if (!isFilled(user)) return null;

  const stored = asEntered(user);
  // Once the other card closes, what was typed here before stands open again: it isn't saved yet.
  const waiting = subjects.find((subject) => isTyped(drafts[subject]));
  if (hasProfile && !edited && waiting) setEdited({ subject: waiting, before: stored });

  function open(subject: Subject) {
    setDrafts(allDrafts());
    setEdited({ subject, before: stored });
  }

  function close() {
    if (edited) setDrafts({ ...drafts, [edited.subject]: undefined });
    setEdited(undefined);
  }

  async function save(after: Profile) {
    const before = edited?.before ?? {};
    const changed = withUntouched({ before, after }, form.current?.getValues());
    const edit = { before: asStored(before), after: asStored(changed) };
    const [answer] = await ask(updateProfile(edit));
    // What couldn't be saved stays in the form.
    if (!answer || !getProfileSuccess.match(answer)) return;
    close();
    screenReader.say(translate('label_saved'));
  }

  const card = (subject: Subject, name: typeof PersonalInformation | typeof ContactInformation) => {
    const isEditing = edited?.subject === subject;
    return (
      <ProfileCard
        key={subject}
        subject={subject}
        definition={App.formInputDefinition[name]}
        values={isEditing ? { ...edited.before, ...drafts[subject] } : stored}
        isEditing={isEditing}
        form={form}
        onEdit={() => open(subject)}
        onCancel={close}
        onSave={save}
      />
    );
  };
  // While the profile isn't known, its fields would be saved as empty.
  return (
    <Loaded data={hasProfile || undefined} problem={hasFailed && translate('not_loaded')} onRetry={refresh}>
      {() => (
        <View {...keptEntries}>
          {card('profile', PersonalInformation)}
          {card('contact_info', ContactInformation)}
        </View>
      )}
    </Loaded>
  );
}

interface CardProps {
  subject: Subject;
  definition: Parameters<typeof DefinedForm>[0]['definition'];
  values: Profile;
  isEditing: boolean;
  /** The form of the card that is being edited. */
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
