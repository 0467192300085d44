import { drawing, Fade } from './drawing'

/** The app's mark: a clear peak before the sun. */
const Mark = ({ size }: { size: number }) => (
  <svg width={size} height={size} viewBox="0 0 40 40" aria-hidden="true">
    <Fade colors={['#9A3DF5', '#6A00C8']}>{(violet) => <rect width="40" height="40" rx="11" fill={violet} />}</Fade>
    <circle cx="20" cy="17.5" r="10" fill="#FFE900" />
    <path
      d="M17 15.5h6c1.2 0 1.8.8 2.3 1.9 2 4.6 4.6 8.5 8.2 11.3 1.8 1.4 1 3.8-1.2 3.8H7.7c-2.2 0-3-2.4-1.2-3.8 3.6-2.8 6.2-6.7 8.2-11.3.5-1.1 1.1-1.9 2.3-1.9z"
      fill="#fff"
    />
    <path
      d="m14.5 20.5 2.7 2.3 2.8-2.3 2.8 2.3 2.7-2.3"
      fill="none"
      stroke="#7C10DC"
      strokeWidth="1.8"
      strokeLinecap="round"
      strokeLinejoin="round"
      opacity=".55"
    />
  </svg>
)

/** The app's mark with its name beside it. */
export const logo = (height: number, { name = '澄岫市集', ink = '#191919' } = {}) => {
  const text = height * 0.72
  const width = Math.round(height * 1.24 + text * name.length)
  return drawing(
    width,
    height,
    <>
      <Mark size={height} />
      <text x={height * 1.24} y={height * 0.76} fontSize={text} fontWeight={800} fill={ink} textLength={text * name.length}>
        {name}
      </text>
    </>,
  )
}
