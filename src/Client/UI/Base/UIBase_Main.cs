namespace Vantor.UI.Base;

/// <summary>Base class of main interfaces, which fill the screen behind all other panels.</summary>
public abstract class UIBase_Main : UIBase
{
    public sealed override UILayer GetLayer() => UILayer.Main;

    /// <summary>Whether the main screen is hidden while this interface is open. The main screen is the main interface that was opened first.</summary>
    public virtual bool HideLastPanel() => true;
}
