using Vantor.Sys.Guide;

namespace Vantor.UI.Mgr;

/// <summary>Manages the panels with information. Their background catches clicks, and dims the screen if a panel needs that.</summary>
public sealed class UIMgr_Info(Transform canvas) : UIMgr_WithBackground(canvas)
{
    private UIBase? _CurUI;

    private bool TakesTouches => _Dic.Values.Any(static panel => !panel.LetsClicksPass);

    private bool IsDimmed => _Dic.Values.Any(static panel => ((UIBase_Info)panel).NeedShowPanelBase());

    /// <summary>Returns the panel that was opened last. If a panel has closed since, returns the oldest open panel instead.</summary>
    public override UIBase? GetCurPanel() => _CurUI;

    public override void OpenPanel(UIBase panel)
    {
        _CurUI = panel;
        base.OpenPanel(panel);
    }

    public override void ClosePanel(UIBase panel, bool Immediately = false)
    {
        base.ClosePanel(panel, Immediately);
        _CurUI = _Dic.Count == 0 ? null : _Dic.GetAt(0).Value;
    }

    /// <summary>Shows or hides the background. It stays hidden if all panels let clicks pass.</summary>
    public override void SetPanelBaseVisible(bool v)
    {
        if (v)
        {
            UpdateBackground();
            return;
        }
        _PanelBase.Hide();
    }

    /// <summary>Closes the newest panel. Returns false if there is none, and during the opening story.</summary>
    public override bool CloseFirstPanel() => !GuideSys.FirstShow && CloseNewest();

    protected override void UpdateBackground()
    {
        if (TakesTouches)
        {
            _PanelBase.Show(IsDimmed);
            return;
        }
        _PanelBase.Hide();
    }
}
