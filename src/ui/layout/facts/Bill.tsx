import type { ReactNode } from 'react'

export const Bill = ({ children }: { children: ReactNode }) => <ol>{children}</ol>

interface BillStageProps {
  picture?: string
  title?: ReactNode
  isDue?: boolean
  children?: ReactNode
}

export const BillStage = ({ picture, title, isDue, children }: BillStageProps) => (
  <li
    className={`group/stop relative grid gap-x-10 px-15 py-12 ${picture ? 'grid-cols-[36px_minmax(0,1fr)]' : ''} ${isDue ? 'bg-butter' : ''}`}
  >
    {picture && (
      <>
        <i className="absolute top-52 -bottom-8 left-32 z-1 border-black/20 border-l-2 border-dotted group-last/stop:hidden" />
        <img src={picture} alt="" className="relative z-1 size-36 rounded-full bg-white p-5 shadow-soft" />
      </>
    )}
    {title && <h2 className="flex min-h-36 items-center font-semibold text-15">{title}</h2>}
    {children && <div className={picture ? 'col-start-2 mt-6' : ''}>{children}</div>}
  </li>
)
