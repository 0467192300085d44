import type { CoinGoods } from '~/api/activities/coinMarket'
import { GoodsPicture } from '~/ui/goods/GoodsPicture'
import { Section, SectionHeader } from '~/ui/layout/Section'

const colours: Record<string, string> = { A: '#cf440e', B: '#7a3fd0', C: '#2566c8', D: '#0f7f6c' }
const colourOf = (level: string) => colours[level.toUpperCase()] ?? '#5b6270'

export const LevelBadge = ({ level, className = 'text-16' }: { level: string; className?: string }) => (
  <b className={`inline-block rounded-9 px-10 py-2 font-bold text-white ${className}`} style={{ background: colourOf(level) }}>
    {level.toUpperCase()}赏
  </b>
)

export const Level = ({ level, goods }: { level: string; goods: CoinGoods[] }) => (
  <Section>
    <SectionHeader title={<LevelBadge level={level} />} />
    <ul
      className={`mt-12 flex flex-wrap gap-10 empty:hidden ${goods.length < 3 ? 'justify-center *:w-[calc(50%-5px)]' : '*:w-[calc((100%-20px)/3)]'}`}
    >
      {goods.map(({ id, title, images, blocked_stock = 0 }) => (
        <li
          key={id}
          className="flex flex-col overflow-clip rounded-12 p-4 text-center text-white"
          style={{ background: colourOf(level) }}
        >
          <h3 className="mt-6 line-clamp-2 px-2 text-12 leading-16">{title}</h3>
          <p className="pt-2 pb-5 font-semibold text-13 tabular-nums">剩余 {blocked_stock}</p>
          <div className="-order-1 overflow-clip rounded-9">
            <GoodsPicture goods={{ pimg: images[0], stock_validate_msg: blocked_stock > 0 ? '' : '已抽完' }} />
          </div>
        </li>
      ))}
    </ul>
  </Section>
)
