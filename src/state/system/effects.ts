import { loadDictionary, loadLanguages, returnToSpokenLanguage } from './languages';
import { notificationEffects } from './notifications';
import { settingEffects } from './settings';

export const systemEffects = [
  loadLanguages,
  loadDictionary,
  returnToSpokenLanguage,
  ...notificationEffects,
  ...settingEffects,
];
