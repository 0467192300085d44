import type { LucideIcon } from 'lucide-react'
import { fadingPage, risingPage, sheet } from '~/navigation/opener'

export interface ImageViewerOptions {
  /** The pictures: their addresses, or files that the app holds in memory. */
  images: (string | Blob)[]
  /** The place of the picture that shows first. */
  index?: number
  /** Hears the place of the picture that the user looks at. */
  onView?: (index: number) => void
}

const openViewerPage = fadingPage<ImageViewerOptions>(() => import('./ImageViewerPage'))

/** Shows pictures on the whole screen, to page through, zoom and save. */
export async function openImageViewer(options: ImageViewerOptions) {
  if (options.images.length) await openViewerPage(options)
}

export interface PhotoSourceOptions {
  /** Further buttons for ways to get a picture. A tap on one closes the sheet, and then runs its `act`. */
  extraItems?: { label: string; icon: LucideIcon; act: () => unknown }[]
}

export interface SeveralPhotos {
  /** The user can choose several photos from the album. */
  multiple?: boolean
  /** Returns whether the chosen photos can be taken. If not, it tells the user why, and they can choose again. */
  mayTake?: (photos: File[]) => boolean
}

const openPhotoSources = sheet<PhotoSourceOptions & SeveralPhotos, File[]>(() => import('./PhotoSourceSheet'))

export const pickPhotoFromCameraOrAlbum = async (options?: PhotoSourceOptions) => (await openPhotoSources(options))?.[0]

export const pickPhotosFromCameraOrAlbum = async (mayTake: SeveralPhotos['mayTake']) =>
  (await openPhotoSources({ multiple: true, mayTake })) ?? []

/** Lets the user crop a photo. Returns the part that they keep. */
export const cropImage = risingPage<{ photo: File }, File>(() => import('./editing/CropPage'))

export interface DrawOptions {
  photo: File
  /**
   * Sends the photo with the drawing on it before the page closes. If that fails, the drawing is still there, and the user can try again.
   */
  send?: (drawn: File) => Promise<unknown>
}
/** Lets the user draw on a photo. Returns the result, or nothing if they drew nothing. */
export const drawOnPhoto = risingPage<DrawOptions, File>(() => import('./editing/DrawPage'))
