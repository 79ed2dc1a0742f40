namespace Vantor.UI.Base;

/// <summary>A panel of the tutorial, above everything. While one is open, the back key does nothing.</summary>
public abstract class UIBase_Guide : UIBase
{
    public sealed override UILayer GetLayer() => UILayer.Guide;

    public override float OnOpenAnimation() => 0;

    public override float OnCloseAnimation() => 0;
}
