/** Reads a picture by its address. Unlike `fetch`, this also opens local files on phones. */
function readBlob(uri: string): Promise<Blob> {
  return new Promise((resolve, reject) => {
    const reader = new XMLHttpRequest();
    reader.onload = () => resolve(reader.response as Blob);
    reader.onerror = () => reject(new Error('The picture cannot be read'));
    reader.responseType = 'blob';
    reader.open('GET', uri);
    reader.send();
  });
}

/** A form of two parts: the request, typed as the platform's own JSON, and the picture. */
export async function imageForm(request: unknown, contentType: string, imageURI: string): Promise<FormData> {
  const image = await readBlob(imageURI);
  const form = new FormData();
  form.append('request', new Blob([JSON.stringify(request)], { type: contentType }));
  form.append('image', new Blob([image], { type: 'image/jpeg' }), 'image.jpg');
  return form;
}
