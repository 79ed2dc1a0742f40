namespace Vantor.UI.Base;

/// <summary>
/// Base class of tips and small pop-ups. Several can be open; a click beside them closes all for which <see cref="StaysOpen"/> is
/// false.
/// </summary>
public abstract class UIBase_Tips : UIBase
{
    protected UIBase_Tips()
    {
        OpenAnimatonId = 25; // grows while it fades in
        CloseAnimatonId = 26; // shrinks while it fades out
    }

    /// <summary>Whether the tip stays open when the player clicks beside it, so that the player has to click one of its buttons.</summary>
    public virtual bool StaysOpen => false;

    public sealed override UILayer GetLayer() => UILayer.Tips;

    /// <summary>Returns the kind of background behind the tip: 0 invisible, 1 dimmed, 2 none, so that clicks beside the tip pass through.</summary>
    public virtual int NeedShowPanelBase() => 1;

    public sealed override bool LetsClicksPass => NeedShowPanelBase() == 2;
}
