import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { useMenu } from '~/navigation/useMenu'

interface DropDownProps {
  isOpen: boolean
  onClose: () => void
  ariaLabel: string
  children: ReactNode
}

/** Opens below the bar that it is part of. */
export function DropDown({ isOpen, ...menu }: DropDownProps) {
  const marker = useRef<HTMLElement>(null)
  const [position, setPosition] = useState<{ page: HTMLElement; top: number }>()
  useLayoutEffect(() => {
    const page = marker.current?.closest<HTMLElement>('.page') ?? document.getElementById('app')
    const bar = marker.current?.parentElement
    if (isOpen && page && bar) setPosition({ page, top: bar.getBoundingClientRect().bottom - page.getBoundingClientRect().top })
  }, [isOpen])
  return (
    <>
      <i ref={marker} hidden />
      {isOpen && position && createPortal(<Menu top={position.top} {...menu} />, position.page)}
    </>
  )
}

function Menu({ top, onClose, ariaLabel, children }: Omit<DropDownProps, 'isOpen'> & { top: number }) {
  const menu = useMenu(onClose)
  return (
    <div
      ref={menu}
      className="absolute inset-x-0 bottom-0 z-20 flex touch-none flex-col outline-none"
      style={{ top }}
      role="dialog"
      aria-label={ariaLabel}
    >
      <div className="fade-in relative z-1 max-h-4/5 touch-pan-y overflow-y-auto overscroll-contain rounded-b-16 bg-white">
        {children}
      </div>
      <button className="fade-in absolute inset-0 bg-black/50" aria-label="关闭" onClick={() => onClose()} />
    </div>
  )
}
