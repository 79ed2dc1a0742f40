namespace Vantor.UI.Mgr;

/// <summary>Manages the tutorial's panels. While one is open, the back key has no effect.</summary>
public sealed class UIMgr_Guide(Transform canvas) : UIMgr_Base(canvas)
{
    /// <summary>The background behind the tutorial's panels, which catches the clicks beside them.</summary>
    private readonly LayerBackground _PanelBase = new(canvas);

    /// <summary>Closes nothing. Returns whether a panel is open.</summary>
    public override bool CloseFirstPanel() => GetPanelCount() > 0;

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
