/** `name` is that of a thing or the code of an emoji, with the ground that it stands on. `width` is in pixels. */
export const photoUrl = (name: string, width?: number) => `/picture/${name}.webp${width ? `?w=${width}` : ''}`
export const drawingUrl = (name: string) => `/picture/${name}.svg`
export const portraitUrl = (name: string) => photoUrl(`${name}-face`, 160)
