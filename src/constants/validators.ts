/*
 * Answers yes or no about texts, by regular expression, and about a user's permissions, by lookup.
 * The patterns carry no `g` flag, so the shared ones keep no position between calls.
 */
import type { UserPermissions } from './records'

export const emailRegex =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/

/** At least two elements separated by commas. */
export const listElementsRegex = /^[-\w\s]+(,[-\w\s]+)+$/

export const validateEmail = (text: string) => emailRegex.test(text)
/**
 * The lookaheads demand a letter and a digit; the class after them admits nothing else, so
 * 'abc123!' fails.
 */
export const validatePassword = (text: string) => /^(?=.*[A-Za-z])(?=.*\d)[A-Za-z\d]{6,}$/.test(text)
export const validateCode = (text: string) => /^.{8}$/.test(text)
/**
 * A plus sign may stand at any position.
 */
export const validateMobileNumber = (text: string) => /^[0-9+]{11}$/.test(text)
export const validatePeoplesoftId = (text: string) => /^[0-9]{6}$/.test(text)
export const validateName = (text: string) => /^[A-Za-z]/.test(text)
export const validateBarcode = (text: string) => /^.+$/.test(text)
export const validateInventoryListElements = (text?: string) => !!text && listElementsRegex.test(text)

export const checkPermission = (permissions: UserPermissions | undefined, group: string, action: string): boolean =>
  !!permissions?.[group]?.[action]
