namespace Vantor.UI.Base;

/// <summary>A tip or a small pop-up; several may be open. A touch beside them closes all that don't wait.</summary>
public abstract class UIBase_Tips : UIBase
{
    protected UIBase_Tips()
    {
        OpenAnimatonId = 25;
        CloseAnimatonId = 26;
    }

    /// <summary>It stays when the player touches beside it: he has to press one of its buttons.</summary>
    public virtual bool Waits => false;

    public sealed override UILayer GetLayer() => UILayer.Tips;

    /// <summary>What lies behind the tip: 0 nothing to be seen, 1 a shade, 2 nothing at all, so that touches beside it pass.</summary>
    public virtual int NeedShowPanelBase() => 1;

    public sealed override bool LetsTouchesPass => NeedShowPanelBase() == 2;
}
