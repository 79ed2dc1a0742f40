namespace Vantor.Controller.Loading;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class LoadingController
{
    /// <summary>Switches to the world map. Returns false if the player can't go there now.</summary>
    public static bool EnterWorldMap() => SceneController.singleton.EnterWorldMap();
}
