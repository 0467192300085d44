// Newer than the oldest supported browsers: code must check that it exists.
declare var navigation:
  | {
      currentEntry: { index: number } | null
      entries: () => { key: string }[]
      traverseTo: (key: string) => { committed?: Promise<unknown> }
    }
  | undefined
