export const byId = (id) => document.getElementById(id)

export const make = (tag, properties = {}, ...children) => {
  const element = Object.assign(document.createElement(tag), properties)
  element.append(...children)
  return element
}

export const pause = (ms) => new Promise((resolve) => setTimeout(resolve, ms))

/** Tries until the answer is yes, for a time; answers whether it was. */
export async function soon(attempt, withinMs = 2000) {
  const end = Date.now() + withinMs
  while (!(await attempt())) {
    if (Date.now() > end) return false
    await pause(100)
  }
  return true
}

/** Steers the sandbox. */
export async function ask(path, method = 'GET', body = undefined) {
  const headers = { 'content-type': 'application/json' }
  const reply = await fetch(`/sandbox/${path}`, { method, headers, body: body && JSON.stringify(body) })
  return reply.json()
}

const shown = new Map()

/** Draws an element anew only when its content has changed, so that focus and selection stay. */
export function show(element, content, draw) {
  const text = JSON.stringify(content ?? null)
  if (shown.get(element) === text) return
  shown.set(element, text)
  element.replaceChildren(...draw())
}
