namespace Vantor.UI.Base;

/// <summary>A window with information; several may be open. A touch beside them closes the newest.</summary>
public abstract class UIBase_Info : UIBase
{
    public sealed override UILayer GetLayer() => UILayer.Info;

    /// <summary>What lies below the window is dimmed.</summary>
    public virtual bool NeedShowPanelBase() => false;
}
