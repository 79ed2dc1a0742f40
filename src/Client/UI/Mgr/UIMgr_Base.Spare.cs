namespace Vantor.UI.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class UIMgr_Base
{
    /// <summary>The canvas on which the layer's panels are.</summary>
    protected Transform _tf => canvas;
}
