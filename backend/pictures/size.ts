import sharp from 'sharp'

/** How large a picture shows, none for what is no picture. */
export async function sizeOf(picture: Blob) {
  try {
    const { autoOrient } = await sharp(await picture.arrayBuffer()).metadata()
    return { width: autoOrient.width, height: autoOrient.height }
  } catch {
    return { width: 0, height: 0 }
  }
}
