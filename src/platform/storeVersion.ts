import * as Application from 'expo-application';

export interface StoreVersionCheck {
  isNeeded: boolean;
  storeUrl: string;
}

/** Where the page of the store names the newest version, in the data that the page is drawn from. */
const LISTED = /\[\[\["(\d+(?:\.\d+)*)"\]\]/;

/** Whether a version such as "1.10.0" comes after another one, "1.9.3" say. */
export const isLaterVersion = (version: string, than: string): boolean => {
  const parts = than.split('.').map(Number);
  const difference = version
    .split('.')
    .map((part, place) => Number(part) - (parts[place] ?? 0))
    .find((distance) => distance !== 0);
  return difference !== undefined && difference > 0;
};

/** Whether the store has a newer version than the one that runs, and the page to get it from. */
export const checkStoreVersion = async (): Promise<StoreVersionCheck> => {
  const { applicationId, nativeApplicationVersion: installed } = Application;
  const storeUrl = `https://play.google.com/store/apps/details?id=${encodeURIComponent(applicationId ?? '')}`;
  const page = await fetch(storeUrl);
  const listed = page.ok ? LISTED.exec(await page.text())?.[1] : undefined;
  if (!installed || !listed) throw new Error('The store names no version');
  return { isNeeded: isLaterVersion(listed, installed), storeUrl };
};
