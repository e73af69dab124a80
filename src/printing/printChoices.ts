import { WebPrintingType } from '@/constants'
import type { RootState } from '@/store'
import type { PrintForm } from './printForm'

/** What the user chose on the print panel. */
export interface PrintSelection {
  printerName: string
  templateName: string
  tag: string
  isSelectedPrinterLocal: boolean
}

type PrintOption = { label: string; value: string }

export interface PrintOptions {
  printers: PrintOption[]
  templates: PrintOption[]
}

/** What there is to choose from: near the device, and at the print service. A template serves its own kind only. */
export interface PrintChoices {
  local: PrintOptions
  web: PrintOptions
}

export const selectIsLocalPrinting = (state: RootState) =>
  state.application.data?.whichWebPrinting === WebPrintingType.Local

const has = (options: PrintOption[], value: string) => options.some((option) => option.value === value)

export const isLocalPrinter = ({ local }: PrintChoices, printer: string) => has(local.printers, printer)

export const getTemplateOptions = (choices: PrintChoices, printer: string) =>
  choices[isLocalPrinter(choices, printer) ? 'local' : 'web'].templates

/** The form with another printer; a template that is not of this printer's kind goes. */
export function choosePrinter(form: PrintForm, printer: string, choices: PrintChoices): PrintForm {
  const isSameKind = isLocalPrinter(choices, printer) === has(choices.local.templates, form.template)
  return { ...form, printer, template: isSameKind ? form.template : '' }
}

/** The remembered printer and template as they are offered now; absent when they no longer are. */
export function findChosen({ printer, template }: PrintForm, choices: PrintChoices) {
  const templates = getTemplateOptions(choices, printer)
  return {
    printer: [...choices.local.printers, ...choices.web.printers].find(({ value }) => value === printer),
    // A web template may be remembered by the name it is shown under.
    template: templates.find(({ label }) => label === template) ?? templates.find(({ value }) => value === template),
  }
}
