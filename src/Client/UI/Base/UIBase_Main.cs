namespace Vantor.UI.Base;

/// <summary>Base class of the panels behind all others, such as the main screen and the layout editor.</summary>
public abstract class UIBase_Main : UIBase
{
    public sealed override UILayer GetLayer() => UILayer.Main;

    /// <summary>Whether the main screen is hidden while this panel is open. Has no effect for the main screen itself.</summary>
    public virtual bool HideLastPanel() => true;
}
