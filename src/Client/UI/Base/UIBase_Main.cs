namespace Vantor.UI.Base;

/// <summary>Base class of main interfaces, which fill the screen behind all other panels.</summary>
public abstract class UIBase_Main : UIBase
{
    public sealed override UILayer GetLayer() => UILayer.Main;

    /// <summary>Whether the first opened main interface, usually the main screen, is hidden while this one is open.</summary>
    public virtual bool HideLastPanel() => true;
}
