/*
 * Draws one way to pay, either as a list row or as a grid tile. Both read the method's
 * configuration and show a fact when its flag in shows is set; pictures and descriptions must also
 * be present in the method. The spoken name is built from the title whatever the flags say, so a
 * tile that shows just a picture can still be told apart.
 */
import { StyleSheet, View } from 'react-native';
import type { PaymentMethodConfig, RemoteParameters } from '@/core/airline/parameters';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { ListRow } from '@/ui/ListRow';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

/**
 * Taken from the type of the remote parameters, so the flags accepted here follow the
 * configuration; 'list' and 'grid' pick their own set.
 */
type Layouts = RemoteParameters['configs_payment_methods_displaying']['configs'];

interface Props<Layout extends keyof Layouts> {
  method: PaymentMethodConfig;
  onPress: () => void;
  /** Which of the method's facts the airline wants to see. */
  shows?: NonNullable<Layouts[Layout]>['displayingInfo'];
}

/** Editors mark line breaks by "{0}". */
const textOf = (key: string | undefined) => format(translate(key), '\n');

/** The name of a way to pay for screen readers, since some layouts show nothing but its picture. */
const nameOf = (title: string | undefined, note: string | undefined) =>
  [textOf(title), note].filter(Boolean).join(', ');

const Picture = ({ uri, size }: { uri: string; size: number }) => (
  <NetworkImage source={{ uri }} resizeMode="contain" style={{ width: size, height: size }} />
);

export function PaymentMethodListItem({ method, onPress, shows = {} }: Props<'list'>) {
  const { icon, bigIcon, longTitle, longDescription } = method;
  // The same note is shown and spoken, so a description that is switched off isn't read out
  // either.
  const note = shows.longDescription && longDescription ? textOf(longDescription) : undefined;
  return (
    <Card>
      <ListRow
        accessibilityLabel={nameOf(longTitle, note)}
        icon={shows.icon && icon && <Picture uri={icon} size={32} />}
        title={shows.longTitle ? textOf(longTitle) : undefined}
        note={note}
        end={shows.bigIcon && bigIcon && <Picture uri={bigIcon} size={56} />}
        opensPage
        onPress={onPress}
      />
    </Card>
  );
}

/**
 * Applies when perRow is undefined, as when PayMethod finds no grid configuration to read the
 * number from.
 */
const ITEMS_PER_ROW = 3;

export function PaymentMethodGridItem({
  method,
  onPress,
  shows = {},
  perRow = ITEMS_PER_ROW,
}: Props<'grid'> & { perRow?: number }) {
  const { icon, title, description } = method;
  const note = shows.description && description ? textOf(description) : undefined;
  // The width is a share of the row: 3 per row gives 33.3 %, 4 gives 25 %. The gaps are padding
  // inside the cell, because margins would add to that width and make the last tile wrap.
  return (
    <View style={[styles.cell, { width: `${100 / perRow}%` }]}>
      <PressableArea
        accessibilityLabel={nameOf(title, note)}
        onPress={onPress}
        style={[styles.card, styles.tile]}
      >
        {shows.icon && icon && <Picture uri={icon} size={32} />}
        {shows.title && (
          <AppText isStrong style={styles.centered}>
            {textOf(title)}
          </AppText>
        )}
        {note && (
          <AppText isDetail style={styles.centered}>
            {note}
          </AppText>
        )}
      </PressableArea>
    </View>
  );
}

/**
 * The cell's padding of 4 leaves 8 between neighbouring tiles. The grid in PayMethod has a
 * horizontal margin of -4 that cancels it at the outer edges, so the two numbers have to change
 * together.
 */
const styles = StyleSheet.create({
  card: {
    gap: 12,
    padding: Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(3),
  },
  cell: { padding: 4 },
  tile: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  centered: { textAlign: 'center' },
});
