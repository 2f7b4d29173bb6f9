/*
 * Edits the list of travel documents that a traveller's form holds under one name. The list
 * component watches that array and writes it whole when a document is added or removed, while each
 * box writes to its own place in it, by path, and draws the fields for its document type through
 * form.drawInputs. The documents live in the form alone; a box's own state covers folding, the
 * copy tick and the nationality it last saw.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import type { FormDefinition } from '@/core/records/form';
import type { TravelDocument } from '@/core/records/travelDocuments';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { getInitTravelData } from '@/state/booking/passengerForms';
import { Button } from '@/ui/buttons/Button';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { CheckBox } from '@/ui/fields/CheckBox';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';
import { activeRows, isRequired } from '../definition';
import type { FieldProps } from './formField';

/** A traveller's documents, one box each. */
export function TravelDocumentsField(props: FieldProps) {
  const { name, field, form } = props;
  const value: unknown = useWatch({ control: form.control, name });
  const documents: TravelDocument[] = Array.isArray(value) ? value : [];
  const passengerType = form.isPrimaryPax ? 'primary_passenger' : String(form.getValues('key'));
  // The limit is looked up under 'primary_passenger' or the key value of the passenger's form; a
  // type without an amount has no limit. With an amount of 2, the second document disables the
  // button and shows the disclaimer.
  const limit = App.travelDocumentAmount[passengerType] ?? Number.POSITIVE_INFINITY;
  const isFull = documents.length >= limit;

  const write = (next: TravelDocument[]) => form.setValue(name, next, { shouldDirty: true });
  const add = () => write([...documents, getInitTravelData()]);

  const needsOne = isRequired(field, form.isPrimaryPax);
  const isMissing = needsOne && documents.length === 0;
  const addFirst = useEffectEvent(add);
  // A traveller who needs a document starts with a fresh one, and gets one again if the list is
  // emptied from outside, because the effect runs whenever isMissing changes. addFirst reads the
  // latest documents without being a dependency.
  useEffect(() => {
    if (isMissing) addFirst();
  }, [isMissing]);

  // The first document of a traveller who needs one gets no onRemove, so the list can't be emptied
  // by hand.
  return (
    <View style={styles.list}>
      {documents.map((document, position) => (
        <DocumentBox
          // biome-ignore lint/suspicious/noArrayIndexKey: a document is known by its place in the form
          key={position}
          {...props}
          document={document}
          position={position}
          onRemove={
            needsOne && position === 0
              ? undefined
              : () => write(documents.filter((_, index) => index !== position))
          }
        />
      ))}
      <Button title={translate('add_document')} disabled={isFull} onPress={add} styleContainer={styles.add} />
      {isFull && (
        <AppText style={styles.disclaimer}>{translate('travel_document_limit_reached_disclaimer')}</AppText>
      )}
    </View>
  );
}

interface DocumentBoxProps extends FieldProps {
  document: TravelDocument;
  position: number;
  /** Absent for a document that its traveller needs. */
  onRemove?: () => void;
}

/** The fields of a document lie below it in the form's values. */
const placeBelow = (path: string, definition: FormDefinition | undefined): FormDefinition =>
  activeRows(definition).map((row) =>
    Object.fromEntries(row.map(({ name, field }) => [`${path}.${name}`, field])),
  );

function DocumentBox({ name, field, form, document, position, onRemove }: DocumentBoxProps) {
  const { control, getValues, setValue, setFocus, submitCount, departureDate, customProcessorData } = form;
  const [isFolded, setIsFolded] = useState(false);
  const [isCopied, setIsCopied] = useState(false);
  // For position 1 of a field named docs this is docs.1, and placeBelow turns lastName into
  // docs.1.lastName.
  const path = `${name}.${position}`;
  const type = document.travelDocumentType?.value;
  const label = App.travelDocumentTypes.find(({ value }) => value === type)?.label;

  // These are the traveller's own values at the top of the form, not the document's nationCountry
  // below path.
  const [nationality, country] = useWatch({ control, name: ['nationality', 'nationCountry'] });
  const ofTraveller = nationality || country;
  const known = useRef(ofTraveller);
  // A nationality that is put right holds for the document, too, unless that has another.
  const follow = useEffectEvent(() => {
    // The comparison needs the old nationality, so known is updated after it. If the traveller
    // changes from TH to VN, a document with TH turns to VN and one with LA stays. Two missing
    // codes are equal as well, so a document without a country takes the first one chosen.
    const isSame = known.current?.code === document.nationCountry?.code;
    known.current = ofTraveller;
    if (isSame) setValue(`${path}.nationCountry`, ofTraveller, { shouldValidate: submitCount > 0 });
  });
  // At mount both codes are the same, so a stored document isn't touched until the traveller's
  // country changes.
  useEffect(() => {
    if (ofTraveller?.code !== known.current?.code) follow();
  }, [ofTraveller?.code]);

  // Ticking copies the traveller's data once and keeps the document's other values; of the copied
  // ones, only the country follows later changes. Unticking starts the document afresh and keeps
  // nothing but its type, so typed entries go, too.
  function copy(mustCopy: boolean) {
    setIsCopied(mustCopy);
    const { travelDocumentType } = document;
    const passenger = getValues();
    const next = mustCopy
      ? {
          ...document,
          lastName: passenger.surName,
          firstName: passenger.name,
          middleName: passenger.middleName,
          birthDate: passenger.birthday,
          nationCountry: passenger.nationality || passenger.nationCountry,
        }
      : { ...getInitTravelData(), travelDocumentType };
    // The whole document is replaced at its path, and is checked at once only after a first try to
    // submit.
    setValue(path, next, { shouldDirty: true, shouldValidate: submitCount > 0 });
  }

  return (
    <View style={styles.box}>
      <PressableArea aria-expanded={!isFolded} onPress={() => setIsFolded(!isFolded)} style={styles.header}>
        <AppText style={styles.title}>{label ? translate(label) : type}</AppText>
        <Icon
          name={isFolded ? 'down_coll' : 'up_coll'}
          size={percentOfWidth(3)}
          color={Colors.txtMainColor}
        />
      </PressableArea>
      {/* A folded document keeps its fields, so that they can still be checked. */}
      <View style={[styles.body, isFolded && styles.folded]}>
        <CheckBox
          isCircleDot
          sizeIcon={percentOfWidth(5)}
          label={translate('map_passenger_info')}
          isChecked={isCopied}
          onCheckedChange={copy}
        />
        {form.drawInputs({
          formDefinition: placeBelow(path, field.documentType?.[type ?? '']),
          control,
          getValues,
          setValue,
          setFocus,
          submitCount,
          departureDate,
          customProcessorData,
          isPrimaryPax: false,
        })}
        {onRemove && (
          <Link text={translate('remove_document')} onPress={onRemove} textStyle={styles.remove} />
        )}
      </View>
    </View>
  );
}

const { accordionHeader, removeButton, disclaimerColor } = Colors.travelDocument;

const styles = StyleSheet.create({
  list: { rowGap: percentOfHeight(1.5), marginTop: percentOfHeight(1.5) },
  box: { borderWidth: StyleSheet.hairlineWidth, borderColor: Colors.grayMedium },
  header: {
    minHeight: Math.max(44, percentOfHeight(6.5)),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: percentOfWidth(3),
    backgroundColor: accordionHeader.backgroundColor,
  },
  title: { color: accordionHeader.textColor, fontFamily: Fonts.KoHo_SemiBold },
  body: { rowGap: percentOfHeight(1), padding: percentOfWidth(3) },
  folded: { display: 'none' },
  add: { width: '100%' },
  remove: { color: removeButton.textColor, textDecorationLine: 'underline' },
  disclaimer: {
    padding: percentOfWidth(2),
    color: disclaimerColor.textColor,
    backgroundColor: disclaimerColor.backgroundColor,
  },
});
