import { ChevronRight, ShieldCheck } from 'lucide-react'
import { showSunshineCustomsSheet } from './openers'

export const ClearanceLink = () => (
  <button
    className="-mb-8 flex min-h-40 shrink-0 items-center gap-6 px-15 text-left font-medium text-13 text-green active:opacity-60"
    onClick={() => void showSunshineCustomsSheet()}
  >
    <ShieldCheck size={18} aria-hidden />
    阳光通关服务
    <ChevronRight size={16} strokeWidth={1.5} className="-ml-4" aria-hidden />
  </button>
)
