/*
 * Picks photos through the browser's file dialog and saves them as downloads. `pick` waits for the
 * dialog, cuts the list to the limit and then measures the pictures side by side, so one that
 * cannot be decoded rejects the whole call.
 */
import { offerDownload } from './offerDownload.web';
import type { PhotoLibrary, PickedPhoto } from './photoLibrary.types';

function chooseFiles(multiple: boolean, videos: boolean): Promise<File[]> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = videos ? 'image/*,video/*' : 'image/*';
    input.multiple = multiple;
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    // Without this, closing the dialog without a choice would leave `pick` waiting forever.
    input.addEventListener('cancel', () => resolve([]));
    input.click();
  });
}

async function photoOf(file: File): Promise<PickedPhoto> {
  const whole = { uri: URL.createObjectURL(file), fileName: file.name, mimeType: file.type };
  // Videos are sent as they are, so their size is not needed.
  if (file.type.startsWith('video/')) return { ...whole, width: 0, height: 0 };
  const picture = await createImageBitmap(file);
  const { width, height } = picture;
  // Frees the decoded pixels. The size is read before, because a closed bitmap reports 0 for both
  // sides.
  picture.close();
  return { ...whole, width, height };
}

export const photoLibrary: PhotoLibrary = {
  async pick({ multiple = false, limit = 0, videos = false } = {}) {
    const files = await chooseFiles(multiple, videos);
    // A limit of 0 means no limit: of 5 files, 0 keeps all 5 and 3 keeps the first 3.
    return Promise.all(files.slice(0, limit || files.length).map(photoOf));
  },
  async save(uri) {
    // The type gives the file its ending: "image/png" becomes `photo.png`, and an empty type
    // becomes `photo.jpeg`.
    const { type } = await (await fetch(uri)).blob();
    offerDownload(uri, `photo.${type.split('/')[1] ?? 'jpeg'}`);
  },
};
