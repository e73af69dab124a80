package com.pellumo.intentscanreceiver

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import android.content.IntentFilter
import android.content.pm.PackageManager
import android.os.Build
import com.facebook.react.bridge.ReactContext
import com.facebook.react.common.LifecycleState
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Hands on the broadcast of the device's scanner service as the device event "onScan". */
class IntentScanReceiver : Module() {
  private var stopListening: (() -> Unit)? = null

  override fun definition() = ModuleDefinition {
    Name("IntentScanReceiver")
    OnCreate { listen() }
    OnDestroy { stopListening?.invoke() }
  }

  private fun listen() {
    val app = appContext.reactContext as? ReactContext ?: return
    // scripts/androidProject.js writes the two build settings into the manifest.
    val settings = app.packageManager.getApplicationInfo(app.packageName, PackageManager.GET_META_DATA).metaData
    val action = settings?.getString("com.pellumo.SCANNER_ACTION") ?: return
    val extra = settings.getString("com.pellumo.SCANNER_EXTRA") ?: return

    val receiver = object : BroadcastReceiver() {
      override fun onReceive(context: Context, intent: Intent) {
        // A code scanned while another app is in front is meant for that app.
        if (app.lifecycleState != LifecycleState.RESUMED) return
        val text = intent.getStringExtra(extra) ?: intent.getByteArrayExtra(extra)?.decodeToString() ?: return
        app.emitDeviceEvent("onScan", text)
      }
    }
    val filter = IntentFilter(action)
    filter.addCategory(Intent.CATEGORY_DEFAULT) // some services send it, and a filter without it would miss them
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) {
      app.registerReceiver(receiver, filter, Context.RECEIVER_EXPORTED) // the scanner service is another app
    } else {
      app.registerReceiver(receiver, filter)
    }
    stopListening = { app.unregisterReceiver(receiver) }
  }
}
