const SHORT_MS = 2000;
const LONG_MS = 3500;
const LOOK =
  'position:fixed;left:50%;bottom:12%;transform:translateX(-50%);width:max-content;max-width:80%;padding:12px 20px;' +
  'border-radius:24px;background:#1E293B;color:#fff;font:500 14px Roboto,system-ui,sans-serif;z-index:10000;pointer-events:none';

/** A line at the foot of the screen that goes away by itself, a long one a little later. */
export const showToast = (text: string, { isLong = false } = {}) => {
  const line = document.createElement('div');
  line.setAttribute('role', 'status');
  line.style.cssText = LOOK;
  line.textContent = text;
  document.body.append(line);
  setTimeout(() => line.remove(), isLong ? LONG_MS : SHORT_MS);
};
