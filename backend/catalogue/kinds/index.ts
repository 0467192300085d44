import { watches } from './accessories.ts'
import { beauty, stationery } from './beauty.ts'
import { cameras } from './cameras.ts'
import { bags, fashion, shoes } from './fashion.ts'
import { cards, games } from './games.ts'
import { electronics, fanGoods, outdoor } from './hobby.ts'
import { antiques, kitchen, snacks } from './home.ts'
import { books, music } from './media.ts'
import { figures, plush } from './toys.ts'

export type { Product } from './kind.ts'

export const departments = [
  cameras,
  figures,
  watches,
  bags,
  kitchen,
  games,
  fashion,
  music,
  plush,
  beauty,
  cards,
  shoes,
  snacks,
  books,
  antiques,
  stationery,
  outdoor,
  fanGoods,
  electronics,
]

export type Department = (typeof departments)[number]
export type Kind = Department['kinds'][number]
