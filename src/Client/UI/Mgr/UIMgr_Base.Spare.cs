namespace Vantor.UI.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class UIMgr_Base
{
    /// <summary>The canvas on which the layer's panels are.</summary>
    protected Transform _tf => canvas;
}
