/*
 * Shows the form for adding or changing a preference profile, with fields that come from a
 * definition in the app's parameters. The form starts from what useGuardedForm returns, else from
 * the edited profile, else from newProfile. The action bar submits through the form's handle,
 * which is given save; save checks the hours, sends one request and leaves the page only after an
 * Ok answer. Without a definition there is just the header with a notice.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { App } from '@/core/airline/app';
import { parseDate, parseDay } from '@/core/dates';
import { getParam } from '@/core/facade';
import { showAlert } from '@/core/messages';
import { NavigationService, type ScreenProps, unasked } from '@/core/navigation/navigation';
import type { PreferenceProfile, UserProfile } from '@/core/records/account';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { useGuardedForm } from '@/features/account/useGuardedForm';
import { DefinedPreferenceForm, type PreferenceFormHandle } from '@/forms/DefinedForm';
import { findModule } from '@/frame/registry';
import {
  createUserProfilePreferences,
  createUserProfilePreferencesOk,
  updateUserProfilePreferences,
  updateUserProfilePreferencesOk,
} from '@/state/auth/actions';
import { withUntouched } from '@/state/auth/edit';
import { selectUser } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { keptEntries } from '@/state/resume';
import { useAsk } from '@/state/useAsk';
import { ActionBar } from '@/ui/ActionBar';
import { Background } from '@/ui/Background';
import { Notice } from '@/ui/Notice';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';

/** A new profile knows of its traveller what the account knows of its owner. */
const newProfile = (owner: Partial<UserProfile>): PreferenceProfile => ({
  isDefault: false,
  passengerProfile: {
    title: owner.userTitle ?? 'Mr',
    firstName: owner.firstName ?? '',
    lastName: owner.lastName ?? '',
    birthDate: parseDay(owner.birthDate)?.format(App.defaultDateFormat),
    address: { address1: '', city: '', postalCode: '', location: {} },
    personalContactInformation: {
      // Without its country's code nobody knows where it is from.
      phoneNumber: owner.phoneNumber?.startsWith('+') ? owner.phoneNumber : '',
      email: owner.email ?? '',
    },
  },
  passport: { number: '' },
  weight: {},
  destination: {},
  travelOptionsTimeRange: { start: '', end: '' },
  ancillaries: [],
  serviceRequests: [],
});

/** Whether the wished hours end before they begin. */
function isTurned({ start, end }: NonNullable<PreferenceProfile['travelOptionsTimeRange']> = {}) {
  // The default in the signature covers a profile whose range is undefined; null would still fail
  // to destructure.
  const [earliest, latest] = [start, end].map((time) => parseDate(time, 'HH:mm'));
  // A range counts as turned only if both times could be read, so one without a beginning or an
  // end can be saved. The comparison is strict and knows no next day: 08:00 to 08:00 passes, 22:00
  // to 06:00 is refused.
  return !!earliest && !!latest && latest.isBefore(earliest);
}

/** What a traveller usually wants of a trip, to be saved under their account. */
export function CreateEditAccountPreferencesScreen({
  route,
}: ScreenProps<'CreateEditAccountPreferencesScreen'>) {
  // Its presence decides twice: what the form starts from, and whether save updates or creates.
  const edited = route.params?.item;
  // Read once, on the first render, so that a later change of the parameters doesn't swap the
  // fields under somebody who is typing.
  const [definition] = useState(() => getParam('feature_user_preference_profiles')?.formInputsDefinition);
  // Null until the form is mounted, and for good if there is no definition; hence the optional
  // calls on it.
  const form = useRef<PreferenceFormHandle>(null);
  const ask = useAsk();
  // Comes before the edited profile in what the form is given. The cast is a promise to the
  // compiler, not a check of the value.
  const before = useGuardedForm(form) as PreferenceProfile | undefined;
  // Fills a new profile only when the loaded list is empty. While the list is undefined its length
  // isn't 0, so the form starts without the owner's name and address.
  const owner = useAppSelector(selectUser);
  // The first profile is mostly the owner's own, each further one somebody else's.
  const isFirst = useAppSelector(({ auth }) => auth.userProfilePreferences?.length === 0);

  async function save(profile: PreferenceProfile) {
    // Stops before any request is sent, and the page stays open with its input.
    if (isTurned(profile.travelOptionsTimeRange)) {
      showAlert(translate('validate_travel_time_range'));
      return;
    }
    // Read before the wait, so that the request is built from the values of this press. Only an
    // update uses them, where withUntouched gets them together with the old and the new profile.
    const held = form.current?.getValues();
    const [answer] = await ask(
      edited
        ? updateUserProfilePreferences({
            before: edited,
            after: withUntouched({ before: edited, after: profile }, held),
          })
        : createUserProfilePreferences(profile),
    );
    // There may be no answer at all, and one that is neither of the two Ok actions doesn't count
    // as saved; in both cases the traveller stays on the page.
    const isSaved =
      answer &&
      (createUserProfilePreferencesOk.match(answer) || updateUserProfilePreferencesOk.match(answer));
    // This way back goes through unasked, while the header's button calls goBack directly.
    if (isSaved) unasked(() => NavigationService.goBack());
  }

  return (
    <Background backgroundColor={Colors.defaultBackground}>
      <HeaderBottomSheet
        title={translate('account_preferences')}
        hasCloseButton
        marginTopIOS
        onPress={() => NavigationService.goBack()}
      />
      {definition ? (
        <>
          <ScrollView
            {...roomForKeyboard}
            {...keptEntries}
            style={styles.area}
            contentContainerStyle={styles.page}
          >
            <DefinedPreferenceForm
              ref={form}
              definition={definition}
              profile={before ?? edited ?? newProfile(isFirst ? owner : {})}
              airportsPicker={findModule('AirportPairPicker')}
            />
          </ScrollView>
          <ActionBar title={translate('save')} onPress={() => void form.current?.submit(save)} />
        </>
      ) : (
        <Notice text={translate('feature_unavailable')} />
      )}
    </Background>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  page: { padding: Dimensions.paddingDefault },
});
