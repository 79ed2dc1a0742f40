namespace Vantor.UI.Base;

/// <summary>Base class of panels with information. Several can be open; a click beside them closes the newest.</summary>
public abstract class UIBase_Info : UIBase
{
    public sealed override UILayer GetLayer() => UILayer.Info;

    /// <summary>Whether everything behind the panel is dimmed.</summary>
    public virtual bool NeedShowPanelBase() => false;
}
