interface ImageFacts {
  uri: string;
  mimeType?: string;
  fileSize?: number;
}

/** In a browser the picked file is the original itself. */
export const factsOfImage = ({ mimeType, fileSize }: ImageFacts) => ({ mimeType, size: fileSize });
