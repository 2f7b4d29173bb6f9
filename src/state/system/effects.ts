import { loadDictionary, loadLanguages } from './languages';
import { notificationEffects } from './notifications';
import { settingEffects } from './settings';

export const systemEffects = [loadLanguages, loadDictionary, ...notificationEffects, ...settingEffects];
