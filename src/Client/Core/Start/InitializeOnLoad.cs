namespace Vantor.Game;

/// <summary>Opens the first scene when the program starts, by its name. An unknown name opens the main scene.</summary>
public static class InitializeOnLoad
{
    private static readonly Dictionary<string, Action> _scenes = new()
    {
        ["Main"] = MainScene.Build,
    };

    public static void Initialize(string scene) => Scene.Load(_scenes.GetValueOrDefault(scene, MainScene.Build));
}
