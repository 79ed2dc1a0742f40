namespace Vantor.UI.Base;

/// <summary>A full-screen interface that lies under all others.</summary>
public abstract class UIBase_Main : UIBase
{
    public sealed override UILayer GetLayer() => UILayer.Main;

    /// <summary>Opening it hides the first main interface.</summary>
    public virtual bool HideLastPanel() => true;
}
