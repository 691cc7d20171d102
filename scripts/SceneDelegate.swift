
/// The app's one window.
class SceneDelegate: ExpoAppSceneDelegate {
  private var sendingTask = UIBackgroundTaskIdentifier.invalid

  override func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options: UIScene.ConnectionOptions) {
    // iOS may discard the scene while the app is in the background. The app's JavaScript keeps running in its window.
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

  /// Gives a review that is being sent half a minute to arrive. iOS would suspend the app after a few seconds.
  override func sceneDidEnterBackground(_ scene: UIScene) {
    super.sceneDidEnterBackground(scene)
    sendingTask = UIApplication.shared.beginBackgroundTask { self.endSendingTask() }
  }

  override func sceneWillEnterForeground(_ scene: UIScene) {
    super.sceneWillEnterForeground(scene)
    endSendingTask()
  }

  private func endSendingTask() {
    if sendingTask == .invalid { return }
    UIApplication.shared.endBackgroundTask(sendingTask)
    sendingTask = .invalid
  }
}
