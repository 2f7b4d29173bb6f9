import { showModal } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';

/** Asks before something of the account is lost. `question` is a translation key. */
export const askToDelete = (question: string, onDelete: () => void) =>
  showModal({
    colorIcon: Colors.dangerous,
    title: translate('title_alert'),
    content: translate(question),
    titleBtnLeft: translate('cancel'),
    titleBtnRight: translate('delete'),
    backgroundColorBtnRight: Colors.dangerous,
    actionRight: onDelete,
  });
