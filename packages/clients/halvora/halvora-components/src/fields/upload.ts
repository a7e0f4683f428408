import { File as StoredFile } from 'expo-file-system';
import { Platform } from 'react-native';

const JPEG = 'image/jpeg';

/** The bytes of a plain Base64 text, as an image. */
export const dataURItoBlob = (text: string) =>
  new Blob([Uint8Array.from(atob(text), (character) => character.charCodeAt(0))], { type: JPEG });

/** The body of an upload: the image that a `FilePicker` gave on this platform, as a file under `field`. */
export function base64ToFormData(image: string, field: string): FormData {
  const body = new FormData();
  const name = `${field}.jpeg`;
  if (Platform.OS === 'web') {
    body.append(field, new File([dataURItoBlob(image)], name, { type: JPEG }));
  } else {
    // A stored file would be sent under its own name; what is sent only has to give its bytes.
    const part = { name, type: JPEG, bytes: () => new StoredFile(image).bytes() };
    body.append(field, part as unknown as Blob);
  }
  return body;
}
