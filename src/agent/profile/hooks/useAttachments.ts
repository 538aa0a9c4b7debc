/*
 * Keeps picked files in a store that is made once per mounted hook. A pick runs through pick to
 * add, which checks the room and each file and puts them in the store; uploadAll then starts those
 * marked uploading, and each upload writes its outcome back by id. The hook derives full,
 * uploading and keys from the files at each render, so they cannot drift from the list.
 */
import { useState } from 'react';
import { createStore, useStore } from 'zustand';
import { logger } from '@/core/logging/logger';
import { type LocalFile, pickDocuments, type PickedFile, pickImages } from '@/platform/filePicker';
import { uploadAttachment } from '../data/supportApi';
import { SupportError } from '../data/SupportError';
import { ALLOWED_TYPES, contentTypeOf, fileError, MAX_FILES } from '../rules/supportFiles';

export interface AttachmentUpload extends LocalFile {
  id: string;
  size: number | null;
  status: 'uploading' | 'done' | 'error';
  error?: string;
  /** The key by which the support service knows the uploaded file. */
  key?: string;
}

interface Tray {
  files: AttachmentUpload[];
  pickError: string | null;
}

/**
 * Shared by new trays and by clear, which works because updates build new arrays and none changes
 * this one in place.
 */
const EMPTY: Tray = { files: [], pickError: null };

const createTray = (before: AttachmentUpload[]) => {
  const store = createStore(() => ({ ...EMPTY, files: before }));
  const { getState: get, setState: set } = store;
  const room = () => MAX_FILES - get().files.length;

  const change = (id: string, fields: Partial<AttachmentUpload>) =>
    set(({ files }) => ({ files: files.map((file) => (file.id === id ? { ...file, ...fields } : file)) }));

  const upload = async (file: AttachmentUpload) => {
    try {
      // The await ends before change is called, so a file turns done only together with its key.
      change(file.id, { status: 'done', key: await uploadAttachment(file) });
    } catch (failure) {
      // Only the words of a SupportError reach the user; any other failure, or an empty message,
      // gives the general text.
      const message = (failure instanceof SupportError && failure.message) || 'Upload failed.';
      change(file.id, { status: 'error', error: `${file.name}: ${message}` });
    }
  };

  const uploadAll = (files: AttachmentUpload[]) => {
    // The uploads run side by side, and each catches its own failure, so one cannot stop the
    // others.
    for (const file of files) if (file.status === 'uploading') void upload(file);
  };

  const add = (picked: PickedFile[]) => {
    set({ pickError: null });
    const free = room();
    if (free <= 0) return;
    if (picked.length > free) set({ pickError: `Up to ${MAX_FILES} files.` });
    // One time serves the whole pick; the place in the id tells apart two files of the same name.
    const now = Date.now();
    const added = picked.slice(0, free).map(({ uri, name, mimeType, size = null }, place) => {
      const contentType = contentTypeOf(name, mimeType);
      const problem = fileError(contentType, size);
      const file: AttachmentUpload = {
        id: `${now}-${place}-${name}`,
        uri,
        name,
        contentType,
        size,
        status: problem ? 'error' : 'uploading',
      };
      return problem ? { ...file, error: `${name}: ${problem}` } : file;
    });
    // The files must be in the store before their uploads start, since change only touches files
    // it finds there.
    set({ files: [...get().files, ...added] });
    uploadAll(added);
  };

  const pick = async (choose: () => Promise<PickedFile[]>) => {
    try {
      const picked = await choose();
      if (picked.length > 0) add(picked);
    } catch (failure) {
      logger.warn('Picking files failed', failure);
    }
  };

  uploadAll(before);
  return {
    store,
    // A full tray still asks the picker for 1, and add then takes nothing.
    pickImages: () => pick(() => pickImages(Math.max(1, room()))),
    pickDocuments: () => pick(() => pickDocuments(ALLOWED_TYPES)),
    remove: (id: string) => set(({ files }) => ({ files: files.filter((file) => file.id !== id) })),
    clear: () => set(EMPTY),
  };
};

/**
 * The files of one message or ticket: each is checked and uploaded as soon as it is picked. Those of a message that could
 * not be sent are there `before`; an upload that was still running begins anew.
 */
export const useAttachments = (before: AttachmentUpload[] = []) => {
  // The tray is made at the first render only, so a later `before` has no effect.
  const [{ store, ...actions }] = useState(() => createTray(before));
  const { files, pickError } = useStore(store);
  return {
    ...actions,
    files,
    pickError,
    full: files.length >= MAX_FILES,
    uploading: files.some(({ status }) => status === 'uploading'),
    keys: files.flatMap(({ status, key }) => (status === 'done' && key ? [key] : [])),
  };
};

export type Attachments = ReturnType<typeof useAttachments>;
