import { Cta, type CtaProps } from '@/agent/core/components/Cta';
import { CK, useBrand } from './colors';

/** The main button of a step. */
export const PrimaryCta = ({ title, loading = false, disabled = false, ...button }: CtaProps) => (
  <Cta
    look={{
      button: { backgroundColor: useBrand() },
      disabled: { backgroundColor: CK.disabledBg },
      label: { color: '#FFFFFF' },
      disabledLabel: { color: CK.disabledText },
      pressedOpacity: 0.85,
    }}
    title={loading ? 'Working…' : title}
    disabled={disabled || loading}
    aria-busy={loading}
    {...button}
  />
);
