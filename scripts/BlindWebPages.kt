package kr.nuvico.app

import android.graphics.Bitmap
import android.webkit.PermissionRequest
import com.facebook.react.ReactPackage
import com.facebook.react.bridge.ReactApplicationContext
import com.reactnativecommunity.webview.RNCWebChromeClient
import com.reactnativecommunity.webview.RNCWebView
import com.reactnativecommunity.webview.RNCWebViewManager
import com.reactnativecommunity.webview.RNCWebViewWrapper

/**
 * Web pages in the app, without the phone's camera. The library opens it to each of them, unasked, as soon as
 * somebody has taken a photo for a review.
 */
class BlindWebPages : ReactPackage {
  override fun createViewManagers(reactContext: ReactApplicationContext) = listOf(Manager())

  class Manager : RNCWebViewManager() {
    /** Each time, since the library sets its own client anew with some properties. */
    override fun onAfterUpdateTransaction(view: RNCWebViewWrapper) {
      view.webView.webChromeClient = Client(view.webView)
      super.onAfterUpdateTransaction(view)
    }
  }

  private class Client(page: RNCWebView) : RNCWebChromeClient(page) {
    override fun onPermissionRequest(request: PermissionRequest) = request.deny()

    /** Android fails on a video without one. */
    override fun getDefaultVideoPoster(): Bitmap =
      Bitmap.createBitmap(50, 50, Bitmap.Config.ARGB_8888)
  }
}
