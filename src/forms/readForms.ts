/*
 * Cleans form definitions of unknown shape from the outside in: readForms takes the forms,
 * readRows their rows and readField the settings of a field. A reader answers undefined for a
 * value it can't use, and readField then drops the setting as if it had never been given. The
 * readers of inputs and documentType lead back to readRows, so nested forms are cleaned too.
 */
import { mapValues, omitBy } from 'es-toolkit';
import type { FormDefinition, FormFieldDefinition, FormInputDefinition } from '@/app/core/records/form';

/** undefined for what makes no sense. */
type Reader = (value: unknown) => unknown;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const readText: Reader = (value) => (typeof value === 'string' ? value : undefined);
const readRecord: Reader = (value) => (isRecord(value) ? value : undefined);
const readHint: Reader = (value) => (isRecord(value) && readText(value.text) ? value : undefined);
/**
 * Number('') and Number(' ') are 0, so blank texts are refused first. '12' gives 12; 'long' gives
 * NaN and thus undefined.
 */
const readNumber: Reader = (value) => {
  const isGiven = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '');
  return isGiven && Number.isFinite(Number(value)) ? Number(value) : undefined;
};

/**
 * A Map finds nothing under a name such as 'constructor', where a plain object would find an
 * inherited function. readRows can stand here before its declaration because functions are
 * hoisted.
 */
const readers = new Map<string, Reader>(
  Object.entries({
    inputType: readText,
    label: readText,
    labelPosition: readText,
    placeholder: readText,
    subContent: readText,
    errorMessage: readText,
    checkboxLabel: readText,
    validationRegex: readText,
    autoCapitalize: readText,
    keyboardType: readText,
    dialCodeDataKey: readText,
    countryDataKey: readText,
    lookUpParameter: readText,
    minLength: readNumber,
    maxLength: readNumber,
    paddingTop: readNumber,
    paddingBottom: readNumber,
    toolTip: readHint,
    labelStyles: readRecord,
    calendarRestrictions: readRecord,
    advancedValidation: readRecord,
    validationRequest: readRecord,
    documentType: (types) => (isRecord(types) ? mapValues(types, readRows) : undefined),
    inputs: readRows,
  } satisfies { [Setting in keyof FormFieldDefinition]: Reader }),
);

function readField(field: Record<string, unknown>): FormFieldDefinition {
  const settings = mapValues(field, (value, setting) => {
    // A setting without a reader passes through unchecked.
    const read = readers.get(setting);
    return read ? read(value) : value;
  });
  return omitBy(settings, (value) => value === undefined);
}

function readRows(rows: unknown): FormDefinition {
  if (!Array.isArray(rows)) return [];
  return rows
    .filter(isRecord)
    .map((row) => mapValues(omitBy(row, (field) => !isRecord(field)) as Record<string, never>, readField));
}

/**
 * Definitions also come from editors, unchecked. What isn't a row, a field or a setting is left out, so that
 * the rest of the form still works. Nothing when there is no form at all: nobody could book any more.
 */
export function readForms(forms: unknown): FormInputDefinition | undefined {
  if (!isRecord(forms) || Object.keys(forms).length === 0) return undefined;
  // An entry is either a list of rows or a record of such lists by type; anything else becomes a
  // form without rows.
  return mapValues(forms, (form) => (isRecord(form) ? mapValues(form, readRows) : readRows(form))) as object;
}
