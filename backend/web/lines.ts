/** The ways home, with their prices in yen for each 500 g. */
export const lines = [
  { name: '翔澜通专线', first: 980, next: 420, days: '6–10天' },
  { name: '翔澜通专线PLUS', first: 1280, next: 460, days: '5–8天' },
  { name: '书籍光盘专线', first: 760, next: 310, days: '8–14天' },
  { name: 'EMS', first: 1450, next: 600, days: '4–7天' },
]
