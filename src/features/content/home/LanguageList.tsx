/*
 * Lists the languages by title with one marked, and reports the pressed one as a whole option,
 * although the list beneath it knows only positions.
 */
import type { LanguageOption } from '@/app/core/records/reference';
import { textOr, translate } from '@/app/core/translation';
import { getTwoLetterLanguageCode } from '@/app/core/values';
import { ListChoose } from '@/ui/fields/ListChoose';

interface Props {
  data: readonly LanguageOption[];
  /** Key of the marked language. */
  language: string;
  onValueChange: (option: LanguageOption) => void;
}

export function LanguageList({ data, language, onValueChange }: Props) {
  // Same order as data, so a position in the list also finds its option here.
  const options = data.map((option) => ({
    ...option,
    title: textOr(`LANG_${getTwoLetterLanguageCode(option.key)}`, option.title),
  }));
  // If no option has the given key, findIndex passes -1 as the initial selection.
  return (
    <ListChoose
      label={translate('choose_language')}
      hideIcon
      data={options.map(({ title }) => ({ title }))}
      initSelected={options.findIndex(({ key }) => key === language)}
      onPressItem={(index) => {
        const option = options[index];
        if (option) onValueChange(option);
      }}
    />
  );
}
