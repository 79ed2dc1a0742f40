namespace Vantor.UI.Base;

/// <summary>Base class of the tutorial's panels, which are above all others.</summary>
public abstract class UIBase_Guide : UIBase
{
    public sealed override UILayer GetLayer() => UILayer.Guide;

    // These panels open and close at once, without an animation.
    public override float OnOpenAnimation() => 0;

    public override float OnCloseAnimation() => 0;
}
