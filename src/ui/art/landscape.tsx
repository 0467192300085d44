import { Gradient } from './drawing'

interface PeaksProps {
  width: number
  height: number
  color: string
  opacity?: number
}

export const Peaks = ({ width, height, color, opacity = 0.5 }: PeaksProps) => {
  const at = (x: number, y: number) => `${width * x} ${height * y}`
  return (
    <g fill={color}>
      <path
        opacity={opacity * 0.6}
        d={`M${at(0, 0.78)}C${at(0.12, 0.7)} ${at(0.18, 0.52)} ${at(0.27, 0.46)}S${at(0.42, 0.72)} ${at(0.55, 0.66)}S${at(0.74, 0.4)} ${at(0.84, 0.44)}S${at(0.95, 0.62)} ${at(1, 0.64)}V${height}H0z`}
      />
      <path
        opacity={opacity}
        d={`M${at(0, 0.88)}C${at(0.15, 0.86)} ${at(0.22, 0.8)} ${at(0.36, 0.82)}S${at(0.55, 0.66)} ${at(0.66, 0.64)}S${at(0.85, 0.84)} ${at(1, 0.8)}V${height}H0z`}
      />
    </g>
  )
}

export const Sky = ({ width, height, colors }: { width: number; height: number; colors: string[] }) => (
  <Gradient colors={colors}>{(sky) => <rect width={width} height={height} fill={sky} />}</Gradient>
)
