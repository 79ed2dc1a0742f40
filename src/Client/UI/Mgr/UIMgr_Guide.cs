namespace Vantor.UI.Mgr;

/// <summary>Manages the tutorial's panels. The back key doesn't close them: each panel decides what the key does.</summary>
public sealed class UIMgr_Guide(Transform canvas) : UIMgr_Base(canvas)
{
    /// <summary>The background behind the tutorial's panels, which catches the clicks beside them.</summary>
    private readonly LayerBackground _PanelBase = new(canvas);

    /// <summary>Lets the tutorial's panels handle the back key. Returns whether a panel has handled the key.</summary>
    public override bool CloseFirstPanel() => _Dic.Values.Any(static panel => ((UIBase_Guide)panel).HandleBackKey());

    public override void SetPanelBaseVisible(bool v)
    {
        if (v)
        {
            _PanelBase.Show();
            return;
        }
        _PanelBase.Hide();
    }
}
