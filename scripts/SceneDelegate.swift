
/// The app's one window. Built for iOS 27, an app that makes it anywhere else ends as soon as it is opened.
class SceneDelegate: UIResponder, UIWindowSceneDelegate {
  var window: UIWindow?
  private var rest = UIBackgroundTaskIdentifier.invalid

  func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options: UIScene.ConnectionOptions) {
    guard let scene = scene as? UIWindowScene, let app = UIApplication.shared.delegate as? AppDelegate else { return }
    // iOS may let go of the scene while the app lies in the background. The script lives on in its window.
    let isStart = app.window == nil
    let window = app.window ?? UIWindow(windowScene: scene)
    window.windowScene = scene
    self.window = window
    app.window = window
    if isStart {
      app.reactNativeFactory?.startReactNative(withModuleName: "main", in: window, launchOptions: launchOptions(options))
    } else {
      window.makeKeyAndVisible()
      self.scene(scene, openURLContexts: options.urlContexts)
      options.userActivities.forEach { self.scene(scene, continue: $0) }
    }
  }

  /// The link that starts the app, as React Native looks for it.
  private func launchOptions(_ options: UIScene.ConnectionOptions) -> [UIApplication.LaunchOptionsKey: Any] {
    var launch: [UIApplication.LaunchOptionsKey: Any] = [:]
    if let url = options.urlContexts.first?.url {
      launch[.url] = url
    }
    if let activity = options.userActivities.first {
      let parts: [String: Any] = [
        UIApplication.LaunchOptionsKey.userActivityType.rawValue: activity.activityType,
        "UIApplicationLaunchOptionsUserActivityKey": activity
      ]
      launch[.userActivityDictionary] = parts
    }
    return launch
  }

  // Links that come while the app runs: iOS no longer hands them to the app itself.

  func scene(_ scene: UIScene, openURLContexts contexts: Set<UIOpenURLContext>) {
    let app = UIApplication.shared
    contexts.forEach { _ = app.delegate?.application?(app, open: $0.url, options: [:]) }
  }

  func scene(_ scene: UIScene, continue activity: NSUserActivity) {
    let app = UIApplication.shared
    _ = app.delegate?.application?(app, continue: activity, restorationHandler: { _ in })
  }

  /// Gives a review that is on its way half a minute to arrive. iOS would stop the app after some seconds.
  func sceneDidEnterBackground(_ scene: UIScene) {
    rest = UIApplication.shared.beginBackgroundTask { self.endRest() }
  }

  func sceneWillEnterForeground(_ scene: UIScene) {
    endRest()
  }

  private func endRest() {
    if rest == .invalid { return }
    UIApplication.shared.endBackgroundTask(rest)
    rest = .invalid
  }
}
