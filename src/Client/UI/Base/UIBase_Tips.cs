namespace Vantor.UI.Base;

/// <summary>
/// Base class of tips and other small panels. Several can be open. A click beside them closes all except those for which
/// <see cref="StaysOpen"/> is true.
/// </summary>
public abstract class UIBase_Tips : UIBase
{
    // Values of NeedShowPanelBase: what lies between the tip and everything behind it.
    /// <summary>Nothing is dimmed, but a click beside the tip doesn't reach what is behind it.</summary>
    public const int TransparentBackground = 0;
    public const int DimmedBackground = 1;

    /// <summary>Clicks beside the tip pass through.</summary>
    public const int NoBackground = 2;

    protected UIBase_Tips()
    {
        OpenAnimatonId = 25; // grows while it fades in
        CloseAnimatonId = 26; // shrinks while it fades out
    }

    /// <summary>Whether the tip stays open when the player clicks beside it. The back key still closes it.</summary>
    public virtual bool StaysOpen => false;

    public sealed override UILayer GetLayer() => UILayer.Tips;

    /// <summary>
    /// Returns the kind of background behind the tip, despite the name: <see cref="TransparentBackground"/>, <see cref="DimmedBackground"/> or
    /// <see cref="NoBackground"/>.
    /// </summary>
    public virtual int NeedShowPanelBase() => DimmedBackground;

    public sealed override bool LetsClicksPass => NeedShowPanelBase() == NoBackground;
}
