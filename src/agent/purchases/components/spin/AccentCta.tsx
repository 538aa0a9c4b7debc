import { Cta, type CtaProps } from '@/agent/core/components/Cta';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { CK } from '../kit/colors';

/**
 * The button that starts a spin, or leads to a purchase that brings one. While `loading`, its title has to tell
 * what is going on.
 */
export const AccentCta = ({ loading = false, icon, ...button }: CtaProps) => (
  <Cta
    look={{
      button: { backgroundColor: CK.accent },
      disabled: { opacity: loading ? 0.7 : 0.5 },
      label: { color: CK.onAccent },
      pressedOpacity: 0.7,
    }}
    icon={loading ? <ActivityIndicator size="small" color={CK.onAccent} /> : icon}
    aria-busy={loading}
    {...button}
  />
);
