import type { NativeData } from './sdkBase';

/** The address of the picture that stands for a native advertisement: the first large one, else an icon. */
export function nativePicture({ imgUrlList, iconUrlList, icon }: NativeData): string {
  return imgUrlList?.[0] ?? iconUrlList?.[0] ?? icon ?? '';
}
