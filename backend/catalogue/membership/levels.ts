export const levels = Object.entries({
  初见: 1,
  拾光: 600,
  知味: 1500,
  寻珍: 3000,
  雅集: 6000,
  识物: 13_000,
  鉴赏: 22_000,
  珍藏: 32_000,
  名士: 45_000,
  云岫: 60_000,
}).map(([name, value], index) => ({ level: index + 1, name, value }))

/** The band of a level, from 1 to 4. Levels 1 to 3 look alike, and so do 4 to 6, 7 to 9 and 10. */
export const levelBand = (level: number) => Math.min(4, Math.ceil(Math.max(level, 1) / 3))

/** Each entry of the table applies from its own level up to the next one. */
export function entryForLevel<T>(table: Record<number, T>, level: number) {
  const since = Math.max(
    0,
    ...Object.keys(table)
      .map(Number)
      .filter((from) => from <= level),
  )
  return since ? { value: table[since] as T, isNew: since === level } : undefined
}
