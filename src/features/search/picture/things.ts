import type { PictureBox } from '~/api/search/byPicture'
import { type Area, redrawPhoto } from '~/ui/photo/editing/redraw'

/** Something that the back end found on a picture. */
export interface Thing {
  box: PictureBox
  /** The picture of it alone. */
  photo: File
}

/** Cuts the things out of a photo, one after another: each takes the memory of the whole photo. */
export async function cutOut(photo: File, boxes: PictureBox[]): Promise<Thing[]> {
  const bitmap = await createImageBitmap(photo)
  const size = { width: bitmap.width, height: bitmap.height }
  bitmap.close()
  const things: Thing[] = []
  for (const box of boxes) things.push({ box, photo: await redrawPhoto(photo, { area: areaOf(box, size) }) })
  return things
}

/** Where a box is, in pixels. What reaches over the edge is left out. */
export function areaOf([x, y, width, height]: PictureBox, picture: { width: number; height: number }): Area {
  const [left, right] = ends(x, width, picture.width)
  const [top, bottom] = ends(y, height, picture.height)
  return { x: left, y: top, width: right - left, height: bottom - top }
}

/** At least one pixel apart. */
function ends(middle: number, size: number, whole: number): [number, number] {
  const start = Math.min(whole - 1, Math.max(0, Math.round((middle - size / 2) * whole)))
  return [start, Math.min(whole, Math.max(start + 1, Math.round((middle + size / 2) * whole)))]
}
