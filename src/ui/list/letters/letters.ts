interface LetterGroup<Item> {
  letter: string
  items: Item[]
}

/** Groups only neighbours with the same letter. */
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

/** Accented letters are under "#", since they have no place from A to Z. */
export const letterOf = (name: string) => name.match(/^[a-z](?!\p{M})/iu)?.[0].toUpperCase() ?? '#'

/** For `sort`, by the codes of the letters. */
export function compareTexts(one: string, other: string) {
  if (one === other) return 0
  return one > other ? 1 : -1
}

const rankOf = (letter: string) => (letter === '@' ? 0 : letter === '#' || !letter ? 2 : 1)

export function sortByLetter<Item>(items: readonly Item[], letterOf: (item: Item) => string, nameOf: (item: Item) => string) {
  const keyed = items.map((item) => ({ item, rank: rankOf(letterOf(item)), name: nameOf(item).toUpperCase() }))
  keyed.sort((a, b) => a.rank - b.rank || (a.rank === 1 ? compareTexts(a.name, b.name) : 0))
  return keyed.map(({ item }) => item)
}

const maxLetters = 27

/** Picks as many letters as fit beside a list, with a dot for those left out. */
export function lettersThatFit(letters: readonly string[]) {
  if (letters.length <= maxLetters) return letters
  const step = Math.ceil((2 * letters.length) / maxLetters)
  const thinned = letters.flatMap((letter, index) => (index % step === 0 ? letter : index % step === 1 ? '.' : []))
  return thinned.at(-1) === '.' ? thinned.slice(0, -1) : thinned
}
