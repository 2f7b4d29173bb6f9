/*
 * Lets a developer pick a story, see it and read what it was told to do, in three tabs over one
 * page. A choice in the list stores the names of kind and story and switches to the preview, which
 * looks the component up in `storyKinds`. Importing the module already has effects: it hands
 * `recordAction` to the navigation and registers the catalogue as a root component, before
 * anything is drawn.
 */
import { useState } from 'react';
import { AppRegistry, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { bindStoryCatalogueLog } from '@/core/navigation/navigation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { clearActions, recordAction, useActions } from './actionLog';
import { storyKinds } from './stories';

/**
 * The order here is the order of the tabs on the screen, and the type below follows from it.
 */
const tabs = ['Stories', 'Preview', 'Actions'] as const;
type Tab = (typeof tabs)[number];

/**
 * Names only, not the component: `Preview` finds that again by them.
 */
interface Chosen {
  kind: string;
  story: string;
}

/** Screens and components of the app, each by itself, with a record of what they were told to do. */
export function StoryCatalogue() {
  const { top, bottom } = useSafeAreaInsets();
  const [tab, setTab] = useState<Tab>('Stories');
  // Undefined until the first choice, and the preview area stays empty so long.
  const [chosen, setChosen] = useState<Chosen>();

  // The preview is hidden, not unmounted, while another tab is open, so a story keeps its state
  // while its actions are read. Its key is made of kind and story: another choice starts afresh,
  // the same choice goes on where it was. The list and the log, in contrast, are mounted only
  // while their tab is open.
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={[styles.area, tab !== 'Preview' && styles.hidden]}>
        {chosen && <Preview key={`${chosen.kind} ${chosen.story}`} {...chosen} />}
      </View>
      {tab === 'Stories' && (
        <StoryList
          onChoose={(story) => {
            // React draws once for both changes, so the preview opens with the new story at once.
            setChosen(story);
            setTab('Preview');
          }}
        />
      )}
      {tab === 'Actions' && <ActionLog />}
      <View accessibilityRole="tablist" style={[styles.tabs, { paddingBottom: bottom }]}>
        {tabs.map((name) => (
          <PressableArea
            key={name}
            accessibilityRole="tab"
            aria-selected={name === tab}
            onPress={() => setTab(name)}
            style={styles.tab}
          >
            <AppText style={name === tab && styles.active}>{name}</AppText>
          </PressableArea>
        ))}
      </View>
    </View>
  );
}

/**
 * Draws nothing when the names lead to no story, and puts the frame around it only if the kind has
 * one.
 */
function Preview({ kind, story }: Chosen) {
  const found = storyKinds.find((one) => one.kind === kind);
  const Story = found?.stories[story];
  if (!found || !Story) return null;
  const { Frame } = found;
  return Frame ? (
    <Frame>
      <Story />
    </Frame>
  ) : (
    <Story />
  );
}

/**
 * The name of a story is its label, its key and what `onChoose` hands back for the lookup.
 */
const StoryList = ({ onChoose }: { onChoose: (story: Chosen) => void }) => (
  <ScrollView style={styles.area} contentContainerStyle={styles.list}>
    {storyKinds.map(({ kind, stories }) => (
      <View key={kind}>
        <Heading>{kind}</Heading>
        {Object.keys(stories).map((story) => (
          <PressableArea key={story} onPress={() => onChoose({ kind, story })} style={styles.story}>
            <AppText>{story}</AppText>
          </PressableArea>
        ))}
      </View>
    ))}
  </ScrollView>
);

/**
 * Shows the entries in the order of the log, the newest on top. An action without details shows
 * its name alone, as empty parts are dropped before joining.
 */
function ActionLog() {
  const actions = useActions();
  return (
    <ScrollView style={styles.area} contentContainerStyle={styles.list}>
      <PressableArea onPress={clearActions} style={styles.story}>
        <AppText style={styles.active}>Clear</AppText>
      </PressableArea>
      {actions.map(({ id, name, details }) => (
        <AppText key={id} selectable style={styles.action}>
          {[name, details].filter(Boolean).join(' ')}
        </AppText>
      ))}
    </ScrollView>
  );
}

// While the catalogue is open the app stays there, and tells where it would have gone.
bindStoryCatalogueLog(recordAction);

// A development build can be started with the catalogue in place of the app.
AppRegistry.registerComponent('VELA App', () => StoryCatalogue);

/**
 * `hidden` takes the preview out of the layout, which leaves the whole area to the list or the
 * log.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.whiteColor },
  area: { flex: 1 },
  hidden: { display: 'none' },
  list: { gap: 16, padding: Dimensions.paddingDefault },
  story: { justifyContent: 'center', minHeight: 44 },
  tabs: { flexDirection: 'row', borderTopWidth: 1, borderColor: Colors.separator },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 48 },
  active: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_Bold },
  action: { fontFamily: 'monospace', fontSize: Dimensions.textSmall },
});
