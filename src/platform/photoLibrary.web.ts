import { offerDownload } from './offerDownload.web';
import type { PhotoLibrary, PickedPhoto } from './photoLibrary.types';

function chooseFiles(multiple: boolean): Promise<File[]> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.multiple = multiple;
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    input.addEventListener('cancel', () => resolve([]));
    input.click();
  });
}

async function photoOf(file: File): Promise<PickedPhoto> {
  const picture = await createImageBitmap(file);
  const { width, height } = picture;
  picture.close();
  return { uri: URL.createObjectURL(file), width, height, fileName: file.name, mimeType: file.type };
}

export const photoLibrary: PhotoLibrary = {
  async pick({ multiple = false, limit = 0 } = {}) {
    const files = await chooseFiles(multiple);
    return Promise.all(files.slice(0, limit || files.length).map(photoOf));
  },
  async save(uri) {
    const { type } = await (await fetch(uri)).blob();
    offerDownload(uri, `photo.${type.split('/')[1] ?? 'jpeg'}`);
  },
};
