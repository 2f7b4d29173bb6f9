/*
 * Shows the current language as a code beside a globe and opens a sheet with all languages.
 * Pressing a language in the sheet only stores it as the choice; the sheet's button calls apply,
 * which sends it to the store. The store's language therefore stays as it is until the choice is
 * confirmed, and the new one arrives after a short delay.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { LanguageOption } from '@/core/records/reference';
import { getTwoLetterLanguageCode } from '@/core/text';
import { textOr, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn, percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { fromSheetScript } from '@/features/common/sheetParts';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setLang } from '@/state/sharedActions';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { AppText } from '@/ui/text/AppText';

/**
 * Created once for the module, so that its identity stays the same between renders and the list
 * isn't mounted anew each time.
 */
const ListChoose = fromSheetScript('ListChoose');

/** The sheet gets this long to move out of the way before every text of the app changes. */
const BEFORE_CHANGE_MS = 300;

/** Shows the language, and lets the traveller choose another one. */
export function LanguageButton() {
  const dispatch = useAppDispatch();
  const language = useAppSelector((state) => state.system.language);
  const languages = useAppSelector((state) => state.system.languages);
  // Undefined until a language is pressed; until then the sheet marks the language in use.
  const [choice, setChoice] = useState<LanguageOption>();
  const current = languages.find(({ key }) => key === language);
  // Nothing is drawn while the list lacks the current language, for example when it is still
  // empty. The check follows the hooks, whose order must not change.
  if (!current) return null;

  // Does nothing if no language was pressed or the pressed one is already in use, which spares the
  // app a needless change of all texts.
  function apply() {
    if (!choice || choice.key === language) return;
    // The key is taken at the moment of confirming, so a later press in the sheet doesn't alter a
    // change that is already under way.
    setTimeout(() => dispatch(setLang({ language: choice.key })), BEFORE_CHANGE_MS);
  }

  // Stands in the label too, because the visible code is left out when the page is zoomed in.
  const code = getTwoLetterLanguageCode(current.key).toUpperCase();
  return (
    <BootSheet
      title={translate('choose_language')}
      onPressButton={apply}
      renderBase={(open) => (
        <PressableArea
          accessibilityLabel={`${code}, ${translate('choose_language')}`}
          onPress={open}
          style={styles.button}
        >
          {!isZoomedIn && <AppText style={styles.code}>{code}</AppText>}
          <Icon name="earth" size={percentOfWidth(5)} color={Colors.homeHeaderBarContentColor} />
        </PressableArea>
      )}
      // A choice that wasn't confirmed is still marked when the sheet opens again.
      renderContent={() => (
        <LanguageList data={languages} language={choice?.key ?? language} onValueChange={setChoice} />
      )}
    />
  );
}

/**
 * The marked language may be a choice that isn't in use yet.
 */
interface Props {
  data: readonly LanguageOption[];
  /** Key of the marked language. */
  language: string;
  onValueChange: (option: LanguageOption) => void;
}

/**
 * The list works with positions and the caller with options; this component translates between
 * them in both directions.
 */
function LanguageList({ data, language, onValueChange }: Props) {
  // Keeps the order of data, on which the positions rely. The dictionary's name for a language
  // comes first, with the option's own title as the fallback.
  const options = data.map((option) => ({
    ...option,
    title: textOr(`LANG_${getTwoLetterLanguageCode(option.key)}`, option.title),
  }));
  return (
    <ListChoose
      label={translate('choose_language')}
      hideIcon
      data={options.map(({ title }) => ({ title }))}
      initSelected={options.findIndex(({ key }) => key === language)}
      onPressItem={(index) => {
        // The check covers a position outside the list, for which there is no option to report.
        const option = options[index];
        if (option) onValueChange(option);
      }}
    />
  );
}

/**
 * The minimum height keeps the button easy to hit even when only the globe is drawn.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: percentOfWidth(1),
    minHeight: 44,
    paddingHorizontal: percentOfWidth(3),
  },
  code: {
    color: Colors.homeHeaderBarContentColor,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: textOfWidth(3.6),
  },
});
