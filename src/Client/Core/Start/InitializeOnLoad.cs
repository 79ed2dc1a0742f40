namespace Vantor.Game;

/// <summary>Opens the scene that the program begins in: a developer's, if one was asked for, or else the game.</summary>
public static class InitializeOnLoad
{
    private static readonly Dictionary<string, Action> _scenes = new()
    {
        ["Main"] = MainScene.Build,
    };

    public static void Initialize(string scene) => Scene.Load(_scenes.GetValueOrDefault(scene, MainScene.Build));
}
