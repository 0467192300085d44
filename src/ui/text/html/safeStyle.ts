const property =
  /^(?:color|background(?:-color)?|font-(?:size|weight|style)|text-(?:align|decoration|indent)|line-height|letter-spacing|white-space|word-break|vertical-align|display|list-style-type|width|height|(?:margin|padding|border)(?:-(?:top|right|bottom|left))?|border-(?:radius|color|width|style|collapse))$/
/**
 * The harmless values of a style: words, numbers and colours. URLs and escapes aren't allowed, nor lines that don't break, nor
 * lengths that could move the text over the page or far away: negative ones, and those above 999.
 */
const value = /^(?!.*(?:(?:^|\s)(?:-|\d{4}|\d+e\d)|nowrap|\bpre\b(?!-)))(?:[\w\s#%.,!-]|(?:rgb|hsl)a?\([\d\s%.,]+\))+$/i

/** Widths in "rpx", of which a screen has 750, become pixels. */
const withPixels = (text: string) => text.replace(/([\d.]+)\s*rpx/g, (_, width) => `${width / 2}px`)

/** Returns the harmless part of a `style` attribute. */
export function safeStyle(style: string) {
  const safeDeclarations: string[] = []
  for (const declaration of style.split(';')) {
    const [name = '', text = '', ...rest] = declaration.split(':').map((part) => part.trim())
    const isSafe = property.test(name.toLowerCase()) && value.test(text) && !rest.length
    if (isSafe) safeDeclarations.push(`${name}:${withPixels(text)}`)
  }
  return safeDeclarations.join(';')
}
