import sharp from 'sharp'

/**
 * By how much a drawing is enlarged. It is measured in the design's pixels, two of which make a point of the screen,
 * while a good screen shows three.
 */
const sharpness = 1.5

/** Turns a drawing into a photo, since browsers take ten times as long to show the drawing itself. */
export async function print(drawing: string): Promise<Uint8Array> {
  const webp = /data:image\/webp;base64,([^"]+)/g
  const parts = await Promise.all([...drawing.matchAll(webp)].map(([, data = '']) => toPng(data)))
  const legible = drawing.replace(webp, () => parts.shift() ?? '')
  return sharp(Buffer.from(legible), { density: 72 * sharpness })
    .webp({ quality: 88 })
    .toBuffer()
}

/** Drawings can contain only pictures in this format. */
const toPng = async (webp: string) =>
  `data:image/png;base64,${(await sharp(Buffer.from(webp, 'base64')).png().toBuffer()).toString('base64')}`
