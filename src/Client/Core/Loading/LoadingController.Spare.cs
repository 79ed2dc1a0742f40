namespace Vantor.Controller.Loading;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class LoadingController
{
    /// <summary>Switches to the world map. Returns false if the player can't go there now.</summary>
    public static bool EnterWorldMap() => SceneController.singleton.EnterWorldMap();
}
