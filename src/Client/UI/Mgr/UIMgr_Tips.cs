namespace Vantor.UI.Mgr;

/// <summary>Manages the tips and other small panels. A click beside them closes all except those for which <see cref="UIBase_Tips.StaysOpen"/> is true.</summary>
public sealed class UIMgr_Tips : UIMgr_Base
{
    /// <summary>The background behind all tips. A click on it closes the tips.</summary>
    private readonly LayerBackground _PanelBase;

    public UIMgr_Tips(Transform canvas) : base(canvas) => _PanelBase = new(canvas, CloseTips);

    public override UIBase? GetCurPanel() => _Dic.Count == 0 ? null : _Dic.GetAt(_Dic.Count - 1).Value;

    public override void OpenPanel(UIBase panel)
    {
        base.OpenPanel(panel);
        _PanelBase.IgnoreClicksBriefly();
        UpdateBackground();
    }

    public override void ClosePanel(UIBase panel, bool Immediately = false)
    {
        base.ClosePanel(panel, Immediately);
        if (_Dic.Count == 0)
        {
            _PanelBase.Destroy();
            return;
        }
        UpdateBackground();
    }

    /// <summary>Closes the newest tip. Does nothing while a question hides the tips, because the back key then answers the question.</summary>
    public override bool CloseFirstPanel() => UIMgr.instance.GetLayer(UILayer.Tips).Owner.ActiveSelf && CloseNewest();

    public override void SetPanelBaseVisible(bool v)
    {
        if (v)
        {
            _PanelBase.Show();
            return;
        }
        _PanelBase.Hide();
    }

    /// <summary>Shows the background that the newest tip needs. Tips that let clicks pass are ignored.</summary>
    private void UpdateBackground()
    {
        if (_Dic.Values.LastOrDefault(static tip => !tip.LetsClicksPass) is UIBase_Tips tip)
        {
            _PanelBase.Show(isSeen: tip.NeedShowPanelBase() == UIBase_Tips.DimmedBackground); // a TransparentBackground only catches clicks
            return;
        }
        _PanelBase.Hide();
    }

    private void CloseTips()
    {
        foreach (var (name, _) in _Dic.Where(static tip => tip.Value is not UIBase_Tips { StaysOpen: true }).ToArray())
        {
            UIMgr.instance.ClosePanel(name);
        }
    }
}
