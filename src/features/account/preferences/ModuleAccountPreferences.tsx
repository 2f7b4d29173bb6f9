/*
 * Lists the traveller's preference profiles in a card, if the feature is enabled. The profiles
 * live in the store: load fetches them, the selector reads them, and Loaded chooses between the
 * list, a problem with a retry, and waiting. The card itself remembers just which row is pushed
 * open. Each Profile sends its own requests to delete or to switch the default, while editing goes
 * back up to the card, which opens the form's page.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import type { PreferenceProfile } from '@/core/records/account';
import { createFullName, format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { ACCOUNT_HOLDS_MS, useFresh } from '@/core/useFresh';
import { PreferenceProfileRow } from '@/features/common/preferences/PreferenceProfileRow';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import {
  deleteUserProfilePreferences,
  getUserProfilePreferences,
  setDefaultUserProfilePreferences,
} from '@/state/auth/actions';
import { useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { useLoading } from '@/state/useLoading';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { ListRow } from '@/ui/ListRow';
import { Loaded } from '@/ui/Loaded';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { AppText } from '@/ui/text/AppText';
import { AccountCard } from '../profile/AccountCard';
import { askToDelete } from '../profile/askToDelete';
import { useSettled } from '../profile/useSettled';
import { type RowEnd, SwipeRow } from './SwipeRow';

interface Props extends Pick<ModuleProps, 'navigation'> {
  /** Called once it is known how many profiles there are, or that they can't be had. */
  onSettled?: () => void;
}

/** The traveller's usual trips, of which one can be booked with one press. */
export function ModuleAccountPreferences({ navigation, onSettled }: Props) {
  const { load, hasFailed } = useLoading();
  // Undefined until the profiles are there, an empty array if the traveller has none; the two are
  // drawn differently.
  const profiles = useAppSelector(({ auth }) => auth.userProfilePreferences);
  // A missing parameter counts as not offered, since only a plain true will do.
  const isOffered = getParam('feature_user_preference_profiles')?.enabled === true;
  // One value for the whole list, so opening row B closes row A: A's id no longer matches and it
  // gets undefined as its open end. At first both fields are missing and every row is closed.
  const [open, setOpen] = useState<{ id?: PreferenceProfile['id']; end?: RowEnd }>({});

  // Serves the first load and the retry button alike.
  const refresh = () => void load(getUserProfilePreferences());
  useFresh(
    () => {
      // The check stands inside the callback because the hook itself has to run on every render.
      if (isOffered) refresh();
    },
    [],
    ACCOUNT_HOLDS_MS,
  );
  // Settled in any of three cases: not offered, loaded, or failed. An empty array is truthy, so
  // having no profiles counts as loaded. Without the first case a card that isn't offered, and so
  // never loads, could stay unsettled.
  const isSettled = !isOffered || Boolean(profiles) || hasFailed;
  useSettled(isSettled, onSettled);
  // Must stay below the hooks, which have to run in the same order each time. Standing after
  // useSettled, it also lets a card that shows nothing be reported as settled.
  if (!isOffered) return null;

  // Without an item the parameters are undefined, and the page begins a new profile. The buttons
  // for adding call this through an arrow function, so that the press event isn't taken for a
  // profile.
  const edit = (item?: PreferenceProfile) =>
    NavigationService.navigate('CreateEditAccountPreferencesScreen', item && { item }, navigation);

  // The button in the header is absent while loading and for an empty list, but there after a
  // failed load: profiles is then undefined, and undefined is not 0.
  return (
    <AccountCard
      header={translate('account_preferences')}
      action={
        // An empty card has its own button in the middle, and a new profile begins otherwise there.
        isSettled &&
        profiles?.length !== 0 && (
          <ButtonIcon
            accessibilityLabel={translate('label_add_profile')}
            icon={{ name: 'playlist-add', size: Dimensions.iconNormal, color: Colors.whiteColor }}
            onPress={() => edit()}
            style={styles.button}
          />
        )
      }
    >
      <View style={styles.list}>
        <AppText isDetail style={styles.use}>
          {format(translate('travel_profiles_use'), translate('use_preference_profile'))}
        </AppText>
        <Loaded data={profiles} problem={hasFailed && translate('not_loaded')} onRetry={refresh}>
          {(profiles) =>
            profiles.length === 0 ? (
              <ListRow
                icon="add_round"
                title={translate('label_add_profile')}
                opensPage
                onPress={() => edit()}
              />
            ) : (
              profiles.map((profile, position) => (
                <View
                  key={profile.id}
                  style={[
                    styles.item,
                    position > 0 && styles.line,
                    position === profiles.length - 1 && styles.last,
                  ]}
                >
                  <Profile
                    profile={profile}
                    open={open.id === profile.id ? open.end : undefined}
                    onOpen={(end) => setOpen({ id: profile.id, end })}
                    onEdit={edit}
                  />
                </View>
              ))
            )
          }
        </Loaded>
      </View>
    </AccountCard>
  );
}

interface ProfileProps {
  profile: PreferenceProfile;
  open: RowEnd | undefined;
  /**
   * Undefined says that the row was let go without being pushed far enough, or that its action was
   * pressed.
   */
  onOpen: (end: RowEnd | undefined) => void;
  onEdit: (profile: PreferenceProfile) => void;
}

/**
 * Deleting and switching the default can each be reached by pushing the row or through the menu,
 * since SwipeRow asks for another way to its actions. Editing is reached by pressing the row or
 * through the menu.
 */
function Profile({ profile, open, onOpen, onEdit }: ProfileProps) {
  const ask = useAsk();
  const { firstName, lastName } = profile.passengerProfile;
  // Titles the sheet and ends the label of the menu button, so that the buttons of several rows
  // can be told apart by ear.
  const name = createFullName(firstName, undefined, lastName);

  // Sends nothing itself: the request is handed to askToDelete as a callback.
  const remove = () =>
    askToDelete(
      'prompt_delete_user_profile_preference_confirmation',
      () => void ask(deleteUserProfilePreferences(profile)),
    );
  // Shared by the pushed row and the sheet, so that both show the same title for the same request.
  const switchDefault = {
    title: translate(profile.isDefault ? 'remove_default' : 'make_default'),
    // The same request makes a profile the default and takes that away again.
    onPress: () => void ask(setDefaultUserProfilePreferences(profile)),
  };

  // Pushing the row to the right lays bare the left action, pushing it to the left the right one.
  // It stays open beyond half of the action's width of 112: a closed row let go at 60 opens, at 50
  // it slides back.
  return (
    <SwipeRow
      open={open}
      onOpen={onOpen}
      left={{ ...switchDefault, icon: 'tick_complete', color: Colors.primaryColor }}
      right={{
        title: translate('delete'),
        icon: 'close_round',
        color: Colors.dangerous,
        onPress: remove,
      }}
    >
      <View style={styles.row}>
        <View style={styles.profile}>
          <PreferenceProfileRow data={profile} onPress={onEdit} />
        </View>
        <BootSheet
          title={name}
          showBtn={false}
          backgroundColor={Colors.whiteColor}
          renderBase={(showActions) => (
            <ButtonIcon
              accessibilityLabel={`${translate('label_more_actions')}: ${name}`}
              icon={{ name: 'dots-vertical', size: 20, color: Colors.gray }}
              onPress={showActions}
              style={styles.button}
            />
          )}
          renderContent={(close) => {
            // Wraps an action so that the sheet is told to close before the question or the page
            // that follows is brought up. It returns a function, as nothing may run while the rows
            // are being drawn.
            const then = (act: () => void) => () => {
              close();
              act();
            };
            return (
              <View style={styles.actions}>
                <ListRow
                  icon="tick_complete"
                  title={switchDefault.title}
                  onPress={then(switchDefault.onPress)}
                />
                <ListRow
                  hasLine
                  icon="edit_square"
                  title={translate('edit')}
                  onPress={then(() => onEdit(profile))}
                />
                <ListRow hasLine icon="close_round" title={translate('delete')} onPress={then(remove)} />
              </View>
            );
          }}
        />
      </View>
    </SwipeRow>
  );
}

/**
 * The negative margin of item takes back the padding that AccountCard puts around its content, and
 * row adds it again on the left. All of them use paddingDefault and have to change together.
 */
const styles = StyleSheet.create({
  list: { minHeight: 56 },
  use: { paddingVertical: Dimensions.paddingDefault },
  button: { width: 44, height: 44 },
  line: { borderTopWidth: 1, borderTopColor: Colors.separator },
  // As wide as the card, so that it is pushed aside from edge to edge.
  item: { marginHorizontal: -Dimensions.paddingDefault },
  last: {
    overflow: 'hidden',
    borderBottomLeftRadius: Dimensions.borderRadiusCard,
    borderBottomRightRadius: Dimensions.borderRadiusCard,
  },
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: Dimensions.paddingDefault },
  profile: { flex: 1 },
  actions: { width: '100%' },
});
