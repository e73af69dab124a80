/*
 * Gathers the printers and label templates on offer in two groups: local ones straight from the
 * store, and those of the print service, fetched over the API. The printing type decides whether a
 * fetch happens, and its outcome goes into `web` and `status`. A memo joins both groups, so the
 * result keeps its identity until one of its sources changes.
 */
import { useEffect, useMemo, useState } from 'react'
import { getPrinters, getTemplates } from '@/api/items'
import { WebPrintingType } from '@/constants'
import { showAlert } from '@/dialogs'
import { globalIntl } from '@/i18n'
import { useAppSelector } from '@/store'
import { takeAnswer } from '@/utils/takeAnswer'
import { printMessages } from './messages'
import type { PrintChoices, PrintOptions } from './printChoices'

/**
 * One shared object, so setting it when it is already the state changes nothing and leaves the
 * memo below untouched.
 */
const NONE: PrintOptions = { printers: [], templates: [] }

const named = (name: string) => ({ label: name, value: name })

/**
 * The requests run one after the other, and if either fails, neither list is delivered.
 */
async function loadWebOptions(): Promise<PrintOptions> {
  const printers = await getPrinters()
  const templates = await getTemplates()
  return {
    printers: printers.map(({ PrinterName }) => named(PrinterName)),
    templates: templates.map((template) =>
      typeof template === 'string'
        ? named(template)
        : { label: template.fileNameWithoutHash, value: template.fileName },
    ),
  }
}

/** The printers and templates on offer. Those of the print service are loaded when the panel opens. */
export function usePrintChoices(allowLocalPrinting: boolean) {
  const printingType = useAppSelector((state) => state.application.data?.whichWebPrinting)
  const devices = useAppSelector((state) => state.localPrinter.devices)
  const templates = useAppSelector((state) => state.localPrinter.templates)
  const [web, setWeb] = useState(NONE)
  const [status, setStatus] = useState<'loading' | 'loaded' | 'failed'>('loading')

  // A printing type that is not known yet counts as not local, so loading starts then too, and the
  // effect runs anew once the type arrives. What `takeAnswer` returns becomes the effect's
  // cleanup.
  useEffect(() => {
    if (printingType === WebPrintingType.Local) {
      setWeb(NONE)
      setStatus('loaded')
      return
    }
    setStatus('loading')
    return takeAnswer(
      loadWebOptions(),
      (options) => {
        setWeb(options)
        setStatus('loaded')
      },
      () => {
        setStatus('failed')
        const { formatMessage } = globalIntl
        showAlert({ title: formatMessage(printMessages.error), message: formatMessage(printMessages.listsFailed) })
      },
    )
  }, [printingType])

  const choices = useMemo(
    (): PrintChoices => ({
      local: {
        printers: allowLocalPrinting ? devices.map(({ name }) => named(name)) : [],
        templates: templates.map(({ fileName }) => named(fileName)),
      },
      web,
    }),
    [allowLocalPrinting, devices, templates, web],
  )
  return { choices, status, isBartender: printingType === WebPrintingType.Bartender }
}
