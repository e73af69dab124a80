import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter'

/** Prints each measurement's lines as the benchmark wrote them, and the reason where one failed. */
export default class BenchReporter implements Reporter {
  onTestEnd(test: TestCase, result: TestResult) {
    console.log(`${result.status === 'passed' ? 'ok  ' : 'FAIL'}  ${test.title}`)
    for (const { description } of test.annotations) if (description) console.log(`      ${description}`)
    for (const { message } of result.errors) console.log(message)
  }

  printsToStdio() {
    return true
  }
}
