using Vantor.Sys;

namespace Vantor.Controller.Scene;

/// <summary>The view in which the player arranges a layout of the base. So far there is none.</summary>
public sealed class LayoutManagerSceneController : Sys_Singleton<LayoutManagerSceneController>
{
    public void CloseScene()
    {
    }
}
