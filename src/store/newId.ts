/** 24 random lower-case hexadecimal digits: the first of a version 4 UUID without its dashes. */
export function newId() {
  const uuid = 'xxxxxxxxxxxx4xxxyxxxxxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16)
    return (place === 'x' ? digit : (digit & 3) | 8).toString(16)
  })
  return uuid.slice(0, 24)
}
