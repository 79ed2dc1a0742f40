namespace Vantor.UI.Base;

/// <summary>Base class of main interfaces, which fill the screen behind all other panels.</summary>
public abstract class UIBase_Main : UIBase
{
    public sealed override UILayer GetLayer() => UILayer.Main;

    /// <summary>Whether this interface hides the first main interface when it opens.</summary>
    public virtual bool HideLastPanel() => true;
}
