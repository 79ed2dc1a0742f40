using Vantor.Sys;

namespace Vantor.Controller.Scene;

/// <summary>The view of the player's own base. So far there is none.</summary>
public sealed class SelfSceneController : Sys_Singleton<SelfSceneController>
{
    /// <param name="closeGame">The player leaves: nothing of the view is kept.</param>
    public void CloseScene(bool closeGame)
    {
    }

    /// <summary>Shows or hides the base. False unless it is shown now.</summary>
    public bool SetMapEnabled(bool Enabled) => false;

    /// <summary>Ends the effects of collecting resources.</summary>
    public void CloseResourcesEffect()
    {
    }
}
