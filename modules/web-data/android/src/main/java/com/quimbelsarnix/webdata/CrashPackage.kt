package com.quimbelsarnix.webdata

import android.content.Context
import android.content.pm.PackageManager
import expo.modules.core.interfaces.Package
import expo.modules.core.interfaces.ReactNativeHostHandler

/**
 * Closes the app on an error that nobody caught. The library for updates would keep it to itself: the screen stays empty,
 * and the store never hears of it.
 */
class CrashPackage : Package {
  override fun createReactNativeHostHandlers(context: Context): List<ReactNativeHostHandler> {
    val app = context.packageManager.getApplicationInfo(context.packageName, PackageManager.GET_META_DATA)
    // That library needs the error to go back to the last update that worked.
    if (app.metaData.getBoolean("expo.modules.updates.ENABLED", true)) return emptyList()
    return listOf(
      object : ReactNativeHostHandler {
        override fun onReactInstanceException(useDeveloperSupport: Boolean, exception: Exception) {
          throw exception
        }
      }
    )
  }
}
