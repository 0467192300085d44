import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { CheckInDay } from './CheckIn'
import type { SignConf } from './conf'

const alignments: Record<string, string> = { center: 'mx-auto', end: 'ml-auto', 'flex-end': 'ml-auto' }

export const DayStrip = ({ conf, days }: { conf: SignConf; days: CheckInDay[] }) => (
  <div className="relative flex shrink-0 sideways">
    <ol className={`flex gap-6 px-12 ${alignments[conf.day_align.toLowerCase()] ?? ''}`}>
      {days.map((day, index) => (
        <Day key={index} conf={conf} day={day} />
      ))}
    </ol>
  </div>
)

const Day = ({ conf, day: { picture, label, title, value, isSigned } }: { conf: SignConf; day: CheckInDay }) => (
  <li className="shrink-0 text-center" style={{ width: conf.day_img_width }} aria-label={isSigned ? `${label} 已签到` : label}>
    <div className="grid place-content-center text-white" style={{ aspectRatio: conf.day_img_ratio ?? 1 }}>
      {picture ? (
        <RetryNetworkImage className="size-full object-contain" imageUrl={picture} />
      ) : (
        <>
          <b className="text-[length:calc(var(--spacing)*12)] leading-[1.1]">{title}</b>
          <b className="mt-3 font-black text-[length:calc(var(--spacing)*18)] leading-[1.1]">{value}</b>
        </>
      )}
    </div>
    <b
      className="mt-5 block truncate leading-[1.2]"
      style={{ fontSize: conf.day_label_size, color: isSigned ? conf.day_label_color_after : conf.day_label_color_before }}
    >
      {label}
    </b>
  </li>
)
