import * as ImagePicker from 'expo-image-picker';
import { saveToLibraryAsync } from 'expo-media-library/legacy';

import type { PhotoLibrary } from './photoLibrary.types';

export const photoLibrary: PhotoLibrary = {
  async pick({ multiple = false, limit = 0, videos = false } = {}) {
    const { assets } = await ImagePicker.launchImageLibraryAsync({
      mediaTypes: videos ? ['images', 'videos'] : ['images'],
      allowsMultipleSelection: multiple,
      selectionLimit: multiple ? limit : 1,
      // Returns photos as JPEG. Only newer phones can read the other format.
      preferredAssetRepresentationMode: ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
    });
    return (assets ?? []).map(({ uri, width, height, fileName, mimeType, type }) => ({
      uri,
      width,
      height,
      fileName: fileName ?? uri.slice(uri.lastIndexOf('/') + 1),
      mimeType: mimeType ?? (type === 'video' ? 'video/mp4' : 'image/jpeg'),
    }));
  },
  // The library's newer function also reads the saved photo, which needs the permission to see all photos.
  save: (uri) => saveToLibraryAsync(uri),
};
