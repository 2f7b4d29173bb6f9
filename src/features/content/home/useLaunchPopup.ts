import { useEffect } from 'react';
import { getParam, showModal } from '@/app/core/facade';

const SHOW_AFTER_MS = 1000;

/** A picture that the airline shows above the home page after the start. */
export function useLaunchPopup(): void {
  useEffect(() => {
    const popup = getParam('feature_homescreen_launch_popup');
    if (!popup?.enabled || !popup.image) return undefined;
    const { enabled: _, ...picture } = popup;
    const timer = setTimeout(() => {
      showModal({
        status: true,
        hideIcon: true,
        isShowBtnLeft: false,
        isShowBtnRight: false,
        pressOutSideClose: true,
        ...picture,
      });
    }, SHOW_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
}
