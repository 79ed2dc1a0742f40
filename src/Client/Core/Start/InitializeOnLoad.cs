namespace Vantor.Game;

/// <summary>Starts the client with its main scene. The scenes of <c>./play --scene</c> start without this class.</summary>
public static class InitializeOnLoad
{
    /// <param name="scene">Not used, because the client has only one scene.</param>
    public static void Initialize(string scene) => Scene.Load(MainScene.Build);
}
