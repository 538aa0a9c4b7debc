/*
 * Ends a session by two routes that meet in one place: a timeout that activity restarts, and a
 * timestamp compared when the app comes back from the background. Both lead to triggerLogout,
 * which runs the handler given to start at most once per start. One flag bars further logouts
 * after a logout or a stop, and only start lowers it again.
 */
import { AppState, type AppStateStatus } from 'react-native';
import { logger } from '@/core/logging/logger';

const LIMIT_MS = 1_800_000;
const ACTIVITY_THROTTLE_MS = 1000;
const expiresInMinutes = LIMIT_MS / 60_000;

type LogoutHandler = () => unknown;

/** Ends a session after 30 minutes without activity, or as long in the background. */
export class SessionManager {
  private inactivityTimer?: ReturnType<typeof setTimeout>;
  private lastBackgroundTime?: number;
  private logoutHandler?: LogoutHandler;
  private isListening = false;
  private isLoggedOut = false;
  private lastActivity = 0;

  start(logoutHandler: LogoutHandler) {
    logger.debug('[SessionManager] Starting session timer');
    this.logoutHandler = logoutHandler;
    this.isLoggedOut = false;
    this.lastActivity = Date.now();
    this.lastBackgroundTime = undefined;
    this.resetTimer();
    this.listenToAppState();
  }

  /** Counts at most once a second. */
  registerActivity() {
    const now = Date.now();
    // The absolute difference lets activity count after the clock was set back: an hour back gives
    // 3,600,000, not a negative number that would stay under the throttle.
    if (Math.abs(now - this.lastActivity) < ACTIVITY_THROTTLE_MS) return;
    this.lastActivity = now;
    if (!this.isLoggedOut) this.resetTimer();
  }

  resetTimer() {
    logger.debug(`[SessionManager] Inactivity timer ${this.inactivityTimer ? 'reset' : 'started'}`, {
      expiresInMinutes,
    });
    clearTimeout(this.inactivityTimer);
    this.inactivityTimer = setTimeout(() => {
      logger.warn('[SessionManager] Session timeout triggered');
      this.triggerLogout();
    }, LIMIT_MS);
  }

  triggerLogout() {
    if (this.isLoggedOut) return;
    // Raised before the handler runs, so a second call during a slow logout returns at once.
    this.isLoggedOut = true;
    this.forgetTimer();
    logger.warn('[SessionManager] Triggering logout');
    void this.runLogoutHandler();
  }

  stop() {
    this.forgetTimer();
    // Counts as logged out, so neither later activity nor a return from the background starts a
    // timer again.
    this.isLoggedOut = true;
    this.lastBackgroundTime = undefined;
    logger.debug('[SessionManager] Session stopped');
  }

  private async runLogoutHandler() {
    try {
      await this.logoutHandler?.();
    } catch (failure) {
      logger.error('[SessionManager] Logout handler failed', failure);
    }
  }

  private forgetTimer() {
    clearTimeout(this.inactivityTimer);
    this.inactivityTimer = undefined;
  }

  private listenToAppState() {
    // One listener serves every later start of this instance.
    if (this.isListening) return;
    this.isListening = true;
    AppState.addEventListener('change', (state) => this.handleAppStateChange(state));
  }

  private handleAppStateChange(state: AppStateStatus) {
    if (state === 'background') {
      this.lastBackgroundTime = Date.now();
      logger.debug('[SessionManager] App went to background');
      return;
    }
    if (state !== 'active' || this.lastBackgroundTime === undefined) return;
    const diff = Date.now() - this.lastBackgroundTime;
    // Taken once: an 'active' that follows without a new 'background' measures nothing.
    this.lastBackgroundTime = undefined;
    logger.debug('[SessionManager] App returned to active', { diff });
    if (this.isLoggedOut) return;
    if (diff > LIMIT_MS) {
      logger.warn('[SessionManager] Background timeout exceeded');
      this.triggerLogout();
    } else {
      this.resetTimer();
    }
  }
}

export const sessionManager = new SessionManager();
