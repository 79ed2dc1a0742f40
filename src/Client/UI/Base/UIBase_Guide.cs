namespace Vantor.UI.Base;

/// <summary>A panel of the tutorial, above everything.</summary>
public abstract class UIBase_Guide : UIBase
{
    /// <summary>The back key does nothing now.</summary>
    public virtual bool TakesBackKey => true;

    public sealed override UILayer GetLayer() => UILayer.Guide;

    public override float OnOpenAnimation() => 0;

    public override float OnCloseAnimation() => 0;
}
