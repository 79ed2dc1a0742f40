namespace Vantor.UI.Base;

/// <summary>A panel of the tutorial, above everything.</summary>
public abstract class UIBase_Guide : UIBase
{
    /// <summary>The back key was pressed.</summary>
    /// <returns>Whether nothing else may hear it.</returns>
    public virtual bool TakeBackKey() => true;

    public sealed override UILayer GetLayer() => UILayer.Guide;

    public override float OnOpenAnimation() => 0;

    public override float OnCloseAnimation() => 0;
}
