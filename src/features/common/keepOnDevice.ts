import type { ModalRequest } from '@/app/core/dialog';
import { covered, showModal } from '@/app/core/facade';
import { Colors } from '@/app/core/theme/colors';
import { translate } from '@/app/core/translation';
import { permissions } from '@/platform/permissions/permissions';

interface Told {
  /** Translation keys. */
  title: string;
  saved: string;
  failed: string;
  /** Further buttons and texts for the message that it is saved. */
  afterSaving?: Partial<ModalRequest>;
  /** The message of a failure offers another try. */
  canRetry?: boolean;
}

/** Saves something where the traveller finds it without a network, and says whether it worked. */
export async function keepOnDevice(save: () => Promise<void>, told: Told): Promise<void> {
  const tell = (content: string, options?: Partial<ModalRequest>) =>
    showModal({
      status: true,
      title: translate(told.title),
      content: translate(content),
      isShowBtnRight: false,
      ...options,
    });

  if (!(await permissions.requestStorage())) {
    tell('permission_deny');
    return;
  }
  try {
    await covered(save);
    tell(told.saved, { icon: 'tick_complete', colorIcon: Colors.activeColor, ...told.afterSaving });
  } catch {
    const retry = {
      isShowBtnRight: true,
      titleBtnRight: translate('try'),
      actionRight: () => keepOnDevice(save, told),
    };
    tell(told.failed, told.canRetry ? retry : {});
  }
}
