import { parseUrl } from '~/api/client/parseUrl'

export function appendQueryParamsToUrl(url: string, params: Record<string, string>) {
  const extended = parseUrl(url)
  for (const [name, value] of Object.entries(params)) extended?.searchParams.set(name, value)
  return extended?.href ?? url
}

const process = 'x-oss-process'

/** The URL of a picture as it was uploaded: without instructions for the picture store, such as for resizing. */
export function imageUrlWithoutProcessQuery(url: string) {
  const [base = '', ...queries] = url.split('?')
  const values = queries.join('?').split('&')
  const otherParams = values.filter((value) => value && !value.startsWith(`${process}=`)).join('&')
  return otherParams ? `${base}?${otherParams}` : base
}

/** The instruction for a watermark at the lower left, at half its size. */
const watermark = 'watermark,image_d2F0ZXJtYXJrLnBuZz94LW9zcy1wcm9jZXNzPWltYWdlL3Jlc2l6ZSxwXzUw,g_sw,x_20,y_20'

/** Only if the URL already has instructions for the picture store. */
export function addOssWatermark(url: string) {
  const instructions = url.includes(process) && parseUrl(url)?.searchParams.get(process)
  if (!instructions || instructions.includes('watermark,image_')) return url
  const steps = instructions.split('/')
  if (steps[0] === 'image') steps.splice(Math.max(1, steps.length - 1), 0, watermark)
  else steps.unshift('image', watermark)
  const value = steps.map((step) => step.split(',').map(encodeURIComponent).join()).join('/')
  return url.replace(new RegExp(`(${process}=)[^&#]*`), (_, name) => name + value)
}
