import type { PictureBox } from '~/api/search/byPicture'
import { type Area, redrawPhoto } from '~/ui/photo/editing/redraw'

export interface DetectedObject {
  box: PictureBox
  photo: File
}

/** One after another, since each cut takes the memory of the whole photo. */
export async function cropObjects(photo: File, boxes: PictureBox[]): Promise<DetectedObject[]> {
  const bitmap = await createImageBitmap(photo)
  const size = { width: bitmap.width, height: bitmap.height }
  bitmap.close()
  const objects: DetectedObject[] = []
  for (const box of boxes) objects.push({ box, photo: await redrawPhoto(photo, { area: areaOfBox(box, size) }) })
  return objects
}

/** In pixels, without anything beyond the picture's edge. */
export function areaOfBox([x, y, width, height]: PictureBox, picture: { width: number; height: number }): Area {
  const [left, right] = ends(x, width, picture.width)
  const [top, bottom] = ends(y, height, picture.height)
  return { x: left, y: top, width: right - left, height: bottom - top }
}

/** At least one pixel apart. */
function ends(middle: number, size: number, whole: number): [number, number] {
  const start = Math.min(whole - 1, Math.max(0, Math.round((middle - size / 2) * whole)))
  return [start, Math.min(whole, Math.max(start + 1, Math.round((middle + size / 2) * whole)))]
}
