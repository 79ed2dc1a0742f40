namespace Vantor.UI.Base;

/// <summary>Base class of the tutorial's panels, which are above all others.</summary>
public abstract class UIBase_Guide : UIBase
{
    protected UIBase_Guide() => OpenAnimatonId = CloseAnimatonId = -1; // no animations

    public sealed override UILayer GetLayer() => UILayer.Guide;
}
