package com.quimbelsarnix.webdata

import android.webkit.CookieManager
import android.webkit.WebStorage
import com.facebook.react.modules.network.NetworkingModule
import expo.modules.kotlin.Promise
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class WebDataModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("WebData")

    OnCreate { NetworkingModule.setCustomClientBuilder(SafeRequests()) }

    /** Removes what all sites have stored, and the cookies, which the app's own requests share. */
    AsyncFunction("clear") { promise: Promise ->
      WebStorage.getInstance().deleteAllData()
      val cookies = CookieManager.getInstance()
      cookies.removeAllCookies {
        // Otherwise they would be back if the app is closed within half a minute.
        cookies.flush()
        promise.resolve()
      }
    }.runOnQueue(Queues.MAIN)
  }
}
