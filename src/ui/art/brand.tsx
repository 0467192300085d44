import { drawing, Gradient } from './drawing'

const Mark = ({ size }: { size: number }) => (
  <svg width={size} height={size} viewBox="0 0 40 40" aria-hidden="true">
    <Gradient colors={['#9A3DF5', '#6A00C8']}>{(violet) => <rect width="40" height="40" rx="11" fill={violet} />}</Gradient>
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

/** The app's name as shapes, which saves loading a font at each start. Each character is 200 wide, on a baseline at 0. */
const letters = {
  澄岫: 'M96-67h54v14h-54zM17-150c11 7 24 17 30 24l13-20c-7-6-20-15-30-21zM7-96c11 6 24 16 30 23l12-20c-6-7-20-15-30-21zM13-2l18 19c11-21 22-45 31-65l-16-18c-10 23-24 49-33 64zM144-170l-21 5c5 19 11 34 17 46h-31c6-11 11-24 15-39l-15-5h-43v21h30c-2 5-5 10-8 15c-5-4-13-9-18-13l-13 15c6 5 13 11 19 16c-8 8-16 14-25 19c5 4 11 11 14 16c3-2 7-4 10-6v46h26l-18 5c3 7 6 16 7 23h-31v20h132v-20h-36c3-7 7-15 11-23l-15-5h22v-46c3 2 6 5 10 7c3-7 9-15 15-20c-10-5-18-12-26-20c7-3 15-8 23-13l-15-16c-5 5-12 11-18 16c-2-3-4-6-5-10c7-4 15-9 23-14l-15-16c-4 4-10 9-16 14c-2-6-3-12-5-18zM100-105v7h50v-6c4 7 10 12 15 17h-82c6-5 12-11 17-18zM99-6l14-4c-1-7-4-16-8-24h37c-3 9-7 20-11 28zM313-51h15v36h-15zM313-72v-33h15v33zM365-51v36h-15v-36zM365-72h-15v-33h15zM327-170v44h-36v144h22v-12h52v11h22v-143h-37v-44zM212-28v20l54-6v11h17v-135h-17v105l-9 1v-135h-19v137l-9 1v-107h-17z',
  市集: 'M79-165c3 7 7 15 10 22h-80v24h78v22h-61v94h24v-70h37v90h25v-90h40v44c0 2-1 3-5 3c-3 0-15 0-25 0c4 6 7 16 8 23c16 0 27 0 36-4c8-4 11-10 11-22v-68h-65v-22h80v-24h-74c-4-8-10-20-15-29zM288-56v11h-78v19h57c-18 10-42 18-64 23c5 5 12 14 15 20c24-7 50-19 70-34v35h23v-35c20 14 46 26 69 33c3-6 10-15 15-20c-21-4-44-13-62-22h57v-19h-79v-11zM296-108v8h-40v-8zM293-165c2 4 4 10 6 14h-32c3-5 6-10 9-15l-24-4c-9 17-26 38-48 54c6 3 13 10 17 15c4-3 7-6 11-9v58h24v-6h129v-18h-66v-8h53v-16h-53v-8h52v-16h-52v-8h61v-19h-56c-2-6-6-14-10-20zM296-124h-40v-8h40zM296-84v8h-40v-8z',
}

export const logo = (height: number, { isShort = false } = {}) => {
  const size = height * 0.72
  const left = height * 1.24
  return drawing(
    Math.round(left + size * (isShort ? 2 : 4)),
    height,
    <>
      <Mark size={height} />
      <g transform={`translate(${left} ${height * 0.76}) scale(${size / 200})`} fill="#191919">
        <path d={letters.澄岫} />
        {!isShort && <path d={letters.市集} transform="translate(400)" />}
      </g>
    </>,
  )
}
