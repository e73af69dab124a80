package com.pellumo.sendonce

import android.app.Application
import android.content.Context
import android.os.SystemClock
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import okhttp3.ConnectionPool
import okhttp3.Interceptor
import okhttp3.RequestBody
import okhttp3.RequestBody.Companion.toRequestBody
import okhttp3.Response
import okio.BufferedSink
import java.io.IOException
import java.util.concurrent.TimeUnit

/** Services close an idle connection after five seconds or more. */
private const val IDLE_SECONDS = 4L
private const val CONNECT_SECONDS = 20L

/**
 * Keeps the HTTP client from booking twice: when a connection breaks before the reply, the client sends the request
 * again by itself, though the service may have carried it out.
 *
 * The toolkit links a class like this one by the end of its file's name, "Package.kt".
 */
class SendOncePackage : Package {
  // The toolkit's fetch makes its client together with its module, so the app's start is the moment to step in.
  override fun createApplicationLifecycleListeners(context: Context) = listOf(
    object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) = OkHttpClientProvider.setOkHttpClientFactory {
        // React Native's own client, but for its cache on disk. All clients come from here, so that would now take
        // the addresses of live updates too, which carry the session token.
        val connections = ConnectionPool(5, IDLE_SECONDS, TimeUnit.SECONDS)
        OkHttpClientProvider.createClientBuilder()
          .connectionPool(connections)
          // In a dead spot the app learns soon that nothing was sent.
          .connectTimeout(CONNECT_SECONDS, TimeUnit.SECONDS)
          .addInterceptor(SendOnce(connections))
          .build()
      }
    },
  )
}

private class SendOnce(private val connections: ConnectionPool) : Interceptor {
  @Volatile private var lastUse = 0L

  /**
   * A booking must not go out on a connection that the service has meanwhile closed: the client notices that by failing,
   * which here is final. The pool drops idle ones in time, but its clock stands still while the device sleeps.
   */
  override fun intercept(chain: Interceptor.Chain): Response {
    val begin = SystemClock.elapsedRealtime()
    if (begin - lastUse > IDLE_SECONDS * 1000) connections.evictAll()
    try {
      return sendOnce(chain)
    } finally {
      lastUse = begin // not its end: the device may have slept since, and others' connections with it
    }
  }

  private fun sendOnce(chain: Interceptor.Chain): Response {
    val request = chain.request()
    if (request.method == "GET" || request.method == "HEAD") return chain.proceed(request) // may well be repeated
    // Only a body can forbid the second sending, so a request without one gets an empty one.
    val body = OneShotBody(request.body ?: ByteArray(0).toRequestBody())
    try {
      return chain.proceed(request.newBuilder().method(request.method, body).build())
    } catch (error: IOException) {
      // The app asks before it repeats a booking that may have arrived. `src/platform/http/unsent.ts` knows these words.
      if (body.hasBegun || chain.call().isCanceled()) throw error
      throw IOException("Never sent: ${error.message}", error)
    }
  }
}

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  @Volatile var hasBegun = false
    private set

  override fun isOneShot() = true
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: BufferedSink) {
    hasBegun = true
    body.writeTo(sink)
  }
}
