import { createUuid } from '@/platform/device'

/** 24 random lower-case hexadecimal digits, the first of a version 4 UUID. */
export const newId = () => createUuid().replaceAll('-', '').toLowerCase().slice(0, 24)
