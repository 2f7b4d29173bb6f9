import { useRef } from 'react';
import { getParam, showModal } from '@/app/core/facade';
import { screen } from '@/app/core/theme/screen';
import { useWhileSeen } from '@/app/core/useWhileSeen';

const SHOW_AFTER_MS = 1000;

/** An editor gives the picture's size without knowing the phone: a larger one would hide its close button. */
function fitScreen({ width, height }: { width: number; height: number }) {
  const scale = Math.min(1, (0.9 * screen.width) / width, (0.8 * screen.height) / height);
  return { width: width * scale, height: height * scale };
}

/** A picture that the airline shows above the home page after the start, once it is in view. */
export function useLaunchPopup(): void {
  const hasShown = useRef(false);
  useWhileSeen(() => {
    const popup = getParam('feature_homescreen_launch_popup');
    if (hasShown.current || !popup?.enabled || !popup.image) return undefined;
    const { enabled: _, imageResolution, ...picture } = popup;
    const timer = setTimeout(() => {
      hasShown.current = true;
      showModal({
        status: true,
        hideIcon: true,
        isShowBtnLeft: false,
        isShowBtnRight: false,
        pressOutSideClose: true,
        ...picture,
        imageResolution: imageResolution && fitScreen(imageResolution),
      });
    }, SHOW_AFTER_MS);
    return () => clearTimeout(timer);
  });
}
