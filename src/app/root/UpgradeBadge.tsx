export const UpgradeBadge = ({ percent }: { percent: number }) => (
  <svg
    className="fade-in pointer-events-none absolute top-1/2 right-15 z-20 size-45 -translate-y-1/2"
    viewBox="0 0 45 45"
    role="img"
    aria-label={`正在下载新版本 ${Math.trunc(percent)}%`}
  >
    <circle cx="22.5" cy="22.5" r="22.5" fill="#fff" />
    <circle cx="22.5" cy="22.5" r="20" />
    <circle
      cx="22.5"
      cy="22.5"
      r="16.25"
      fill="none"
      stroke="#FFE900"
      strokeWidth="3"
      strokeLinecap="round"
      pathLength="100"
      strokeDasharray={`${percent} 100`}
      transform="rotate(-90 22.5 22.5)"
    />
    <circle cx="22.5" cy="22.5" r="15" fill="#fff" />
    <text x="22.5" y="26.5" fontSize="12" textAnchor="middle">
      {Math.trunc(percent)}%
    </text>
  </svg>
)
