import type { LucideIcon } from 'lucide-react'
import { fadingPage, risingPage, sheet } from '~/navigation/opener'

export interface ImageViewerOptions {
  images: (string | Blob)[]
  index?: number
  onView?: (index: number) => void
}

const openViewerPage = fadingPage<ImageViewerOptions>(() => import('./ImageViewerPage'))

export async function openImageViewer(options: ImageViewerOptions) {
  if (options.images.length) await openViewerPage(options)
}

export interface PhotoSourceOptions {
  /** A tap on one closes the sheet, then calls its `act`. */
  extraItems?: { label: string; icon: LucideIcon; act: () => unknown }[]
}

export interface SeveralPhotos {
  multiple?: boolean
  /** Returns whether the photos are accepted. If not, it tells the user why, and they can choose again. */
  mayTake?: (photos: File[]) => boolean
}

const showPhotoSourceSheet = sheet<PhotoSourceOptions & SeveralPhotos, File[]>(() => import('./PhotoSourceSheet'))

export const pickPhotoFromCameraOrAlbum = async (options?: PhotoSourceOptions) => (await showPhotoSourceSheet(options))?.[0]

export const pickPhotosFromCameraOrAlbum = async (mayTake: SeveralPhotos['mayTake']) =>
  (await showPhotoSourceSheet({ multiple: true, mayTake })) ?? []

export const cropImage = risingPage<{ photo: File }, File>(() => import('./editing/CropPage'))

export interface DrawOptions {
  photo: File
  /** Sends the photo with the drawing before the page closes. If that fails, the page stays open for another try. */
  send?: (drawn: File) => Promise<unknown>
}
/** Resolves with nothing if the user drew nothing. */
export const drawOnPhoto = risingPage<DrawOptions, File>(() => import('./editing/DrawPage'))
