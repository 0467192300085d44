import { svg } from './logos.ts'

const marks: Record<string, string> = {
  wechat: `<rect width="48" height="48" rx="12" fill="#07c160"/>
    <path fill="#fff" d="M24 11c-8.3 0-15 5.6-15 12.5 0 3.9 2.2 7.4 5.6 9.7l-1.4 4.3 5.2-2.6c1.8.5 3.7.8 5.6.8 8.3 0 15-5.5 15-12.3 0-2-.6-3.9-1.6-5.6L21.5 28.2c-.8.5-1.7.2-2.1-.6l-2.7-5.5c-.3-.7.4-1.4 1.1-1l3.3 1.9c.6.3 1.3.4 1.9.1l13-6.7C33.2 13 28.9 11 24 11z"/>`,
  alipay: `<rect width="48" height="48" rx="12" fill="#1677ff"/>
    <path fill="none" stroke="#fff" stroke-width="3.4" stroke-linecap="round" d="M13 14.5h22M24 10v11M15 21h17c-1.5 6.5-5.5 11.5-11 14.5-4.5 2.4-9 .8-9-2.9 0-3.3 3.3-5.1 7.3-4.3 5.4 1.1 11 4.2 17.7 7.4"/>`,
  friend: `<rect width="48" height="48" rx="12" fill="#fa9d3b"/>
    <g fill="#fff"><circle cx="19" cy="18.5" r="5.5"/><path d="M8.5 35c0-6 4.5-9.5 10.5-9.5S29.5 29 29.5 35z"/><circle cx="32" cy="20" r="4.3"/><path d="M32.5 35h7c0-5-2.7-8.3-7.5-8.3-1 0-2 .2-2.8.5 2.1 1.9 3.3 4.6 3.3 7.8z"/></g>`,
}

export const drawPayer = (name: string) => marks[name] && svg(48, 48, marks[name])
