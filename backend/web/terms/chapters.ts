export function inChapters(about: string, texts: Record<string, string>) {
  const chapters = Object.entries(texts).map(([name, text], index) => ({ number: index + 1, name, text }))
  return `<section><p>${about}</p><small>更新日期：2025年3月1日<br>生效日期：2025年3月8日</small>
<nav class="columns">${chapters.map(({ number, name }) => `<a href="#chapter${number}"><i>${number}</i>${name}</a>`).join('')}</nav></section>
${chapters.map(({ number, name, text }) => `<section class="chapter" id="chapter${number}"><h2><i>${number}</i>${name}</h2>${text}</section>`).join('')}`
}
