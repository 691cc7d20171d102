
/// The app's one window.
class SceneDelegate: ExpoAppSceneDelegate {
  private var rest = UIBackgroundTaskIdentifier.invalid

  override func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options: UIScene.ConnectionOptions) {
    // iOS may let go of the scene while the app lies in the background. The script lives on in its window.
    guard let windowScene = scene as? UIWindowScene, let window = (UIApplication.shared.delegate as? AppDelegate)?.window else {
      super.scene(scene, willConnectTo: session, options: options)
      return
    }
    window.windowScene = windowScene
    self.window = window
    window.makeKeyAndVisible()
    self.scene(scene, openURLContexts: options.urlContexts)
    options.userActivities.forEach { self.scene(scene, continue: $0) }
  }

  /// Gives a review that is on its way half a minute to arrive. iOS would stop the app after some seconds.
  override func sceneDidEnterBackground(_ scene: UIScene) {
    super.sceneDidEnterBackground(scene)
    rest = UIApplication.shared.beginBackgroundTask { self.endRest() }
  }

  override func sceneWillEnterForeground(_ scene: UIScene) {
    super.sceneWillEnterForeground(scene)
    endRest()
  }

  private func endRest() {
    if rest == .invalid { return }
    UIApplication.shared.endBackgroundTask(rest)
    rest = .invalid
  }
}
