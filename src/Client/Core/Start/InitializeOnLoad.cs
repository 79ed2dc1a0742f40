namespace Vantor.Game;

/// <summary>Starts the client with its main scene, whatever the name is. The scenes of <c>./play --scene</c> start without this class.</summary>
public static class InitializeOnLoad
{
    private static readonly Dictionary<string, Action> _scenes = new()
    {
        ["Main"] = MainScene.Build,
    };

    public static void Initialize(string scene) => Scene.Load(_scenes.GetValueOrDefault(scene, MainScene.Build));
}
