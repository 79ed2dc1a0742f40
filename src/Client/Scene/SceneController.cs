using GameUtils;

namespace Vantor.Controller.Scene;

/// <summary>Which view of the game is live: the base, the world map, a battle. So far there is none.</summary>
public sealed class SceneController : Singleton<SceneController>
{
    private SceneController()
    {
    }

    public E_ViewStatus CurView { get; private set; }

    /// <summary>Leaves all views that were entered.</summary>
    public void CloseAll() => CurView = E_ViewStatus.eNONE;
}
