/*
 * Offers the cabin classes held in the store as a list with one choice and reports the code of the
 * pressed row. It changes no state itself, so what a press leads to is up to whoever passes
 * onChoose.
 */
import { StyleSheet } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useAppSelector } from '@/state/hooks';
import { Card } from '@/ui/Card';
import { ListChoose } from '@/ui/fields/ListChoose';
import { useCabinClassName } from './cabinClasses';

interface Props {
  selected: string | null;
  onChoose: (code: string) => void;
}

/** The cabin classes on a sheet, of which one is chosen. */
export function CabinClassList({ selected, onChoose }: Props) {
  const cabinClassName = useCabinClassName();
  // Mapped outside the selector, which would otherwise return a new array on each run and cause
  // needless renders. Row numbers are positions in this array, so it has to keep the order of the
  // list's data.
  const codes = useAppSelector((state) => state.main.cabinClasses)?.map(({ code }) => code) ?? [];
  // For a null or unknown class the first row starts out selected: indexOf gives -1, which
  // Math.max lifts to 0.
  return (
    <Card style={styles.card}>
      <ListChoose
        label={translate('cabin_class')}
        data={codes.map((code) => ({ title: cabinClassName(code) }))}
        initSelected={selected === null ? 0 : Math.max(0, codes.indexOf(selected))}
        onPressItem={(index) => onChoose(codes[index] ?? '')}
        hideIcon
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexShrink: 1, alignSelf: 'stretch', margin: Dimensions.paddingDefault },
});
