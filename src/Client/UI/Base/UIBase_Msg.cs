namespace Vantor.UI.Base;

/// <summary>Base class of messages, which are above all panels but the tutorial's. The back key doesn't close them.</summary>
public abstract class UIBase_Msg : UIBase
{
    /// <summary>Whether the message catches clicks. Must be set before the message opens.</summary>
    public bool BloackRay { get; set; } = true;

    public sealed override bool LetsClicksPass => !BloackRay;

    public sealed override UILayer GetLayer() => UILayer.Msg;
}
