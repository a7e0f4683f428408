import { File as StoredFile } from 'expo-file-system';
import { Platform } from 'react-native';

const JPEG = 'image/jpeg';

/** Converts plain Base64, without a `data:` prefix, to a JPEG blob. */
export const dataURItoBlob = (text: string) =>
  new Blob([Uint8Array.from(atob(text), (character) => character.charCodeAt(0))], { type: JPEG });

/** Creates the form data that uploads an image from a `FilePicker` as a file in the given field. */
export function base64ToFormData(image: string, field: string): FormData {
  const body = new FormData();
  const name = `${field}.jpeg`;
  if (Platform.OS === 'web') {
    body.append(field, new File([dataURItoBlob(image)], name, { type: JPEG }));
  } else {
    // Expo would upload a `StoredFile` under the name that it has on the phone. To choose the name, pass another object
    // with a `bytes` method instead.
    const part = { name, type: JPEG, bytes: () => new StoredFile(image).bytes() };
    body.append(field, part as unknown as Blob);
  }
  return body;
}
