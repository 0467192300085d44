import { CountdownText, DeadlineText } from './CountdownText'
import { SecondsCountText } from './SecondsCountText'
import { clock, dayClock, daysOrClock, hoursClock, oneUnit, twoUnits } from './timeLeft'

const start = Math.floor(Date.now() / 1000)
const ends = [2 * 86_400 + 11_045, 11_045, 200, 8, -60].map((seconds) => start + seconds)

const Each = (props: Omit<Parameters<typeof CountdownText>[0], 'end'>) => (
  <div className="flex flex-wrap gap-x-20 gap-y-6">
    {ends.map((end) => (
      <CountdownText key={end} {...props} end={end} />
    ))}
  </div>
)

export default {
  'CountdownText: clock': <Each format={clock} />,
  'CountdownText: dayClock': <Each format={dayClock} />,
  'CountdownText: hoursClock': <Each format={hoursClock} endedText="" icon />,
  'CountdownText: daysOrClock': <Each format={daysOrClock} prefix="还剩 " icon />,
  'CountdownText: oneUnit': <Each format={oneUnit} />,
  'CountdownText: twoUnits': <Each format={twoUnits} className="text-13 text-slate" />,
  'CountdownText: with words around it': <Each prefix="剩余 " endedText="已开始" />,
  'CountdownText: no end': <CountdownText end="" prefix="还剩 " />,
  'CountdownText: no end, and over': <CountdownText end={0} prefix="还剩 " icon always />,
  DeadlineText: <DeadlineText end={start + 86_405} prefix="剩余 " />,
  SecondsCountText: <SecondsCountText />,
}
