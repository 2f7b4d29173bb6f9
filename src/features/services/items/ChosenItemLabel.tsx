import { Text } from 'react-native';
import { toLowerSnakeCase } from '@/core/text';
import { textOr } from '@/core/texts/translation';
import { Fonts } from '@/core/theme/fonts';
import { getKgBaggage, getXNumber } from '@/state/service/choiceTexts';

const WEIGHT = '{0}';

interface Props {
  /** The service's key. */
  service: string;
  name: string;
  /** The flight or airport that it is for: " (MQ112)", " (DAD)". */
  place: string;
  count: number;
}

/** A chosen item beside its passenger, with the weight of a bag in bold. */
export function ChosenItemLabel({ service, name, place, count }: Props) {
  const text = textOr(toLowerSnakeCase(`additional_ancillary_${service}_${name}`), name);
  const [before, ...after] = text.split(WEIGHT);
  return (
    <>
      {before}
      {after.length > 0 && <Text style={{ fontFamily: Fonts.KoHo_Bold }}>{`${getKgBaggage(name)} `}</Text>}
      {after.join(WEIGHT)}
      {place + getXNumber(count)}
    </>
  );
}
