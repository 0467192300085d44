interface LetterGroup<Item> {
  letter: string
  items: Item[]
}

/** Puts neighbours with the same letter together. What has none stands under "#". */
export function groupByLetter<Item>(items: readonly Item[], letterOf?: (item: Item) => string): LetterGroup<Item>[] {
  const groups: LetterGroup<Item>[] = []
  for (const item of items) {
    const letter = letterOf?.(item) || '#'
    const last = groups.at(-1)
    if (last?.letter === letter) last.items.push(item)
    else groups.push({ letter, items: [item] })
  }
  return groups
}

/** The letter under which a name stands. An accent makes it another one, which has no place between A and Z. */
export const letterOf = (name: string) => name.match(/^[a-z](?!\p{M})/iu)?.[0].toUpperCase() ?? '#'

/** "@" leads, "#" closes. */
const rankOf = (letter: string) => (letter === '@' ? 0 : letter === '#' || !letter ? 2 : 1)

/** From A to Z by name, whatever the case. */
export function sortByLetter<Item>(items: readonly Item[], letterOf: (item: Item) => string, nameOf: (item: Item) => string) {
  const keyed = items.map((item) => ({ item, rank: rankOf(letterOf(item)), name: nameOf(item).toUpperCase() }))
  keyed.sort((a, b) => a.rank - b.rank || (a.rank === 1 ? Number(a.name > b.name) - Number(a.name < b.name) : 0))
  return keyed.map(({ item }) => item)
}

const room = 27

/** As many letters as there is room for beside a list, with a dot for those left out between two of them. */
export function thinOut(letters: readonly string[]) {
  if (letters.length <= room) return letters
  const step = Math.ceil((2 * letters.length) / room)
  const thinned = letters.flatMap((letter, place) => (place % step === 0 ? letter : place % step === 1 ? '.' : []))
  return thinned.at(-1) === '.' ? thinned.slice(0, -1) : thinned
}
