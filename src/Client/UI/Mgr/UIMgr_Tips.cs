namespace Vantor.UI.Mgr;

/// <summary>Tips and small pop-ups. A touch beside them closes them all.</summary>
public sealed class UIMgr_Tips : UIMgr_Base
{
    private readonly LayerBase _PanelBase;

    public UIMgr_Tips(Transform canvas) : base(canvas) => _PanelBase = new(canvas, CloseAll);

    public override UIBase? GetCurPanel() => _Dic.Count == 0 ? null : _Dic.GetAt(_Dic.Count - 1).Value;

    public override void OpenPanel(UIBase aPanelBase)
    {
        var mode = ((UIBase_Tips)aPanelBase).NeedShowPanelBase();
        if (mode is 0 or 1)
        {
            _PanelBase.Show(isSeen: mode == 1);
        }
        else
        {
            _PanelBase.Hide();
        }
        base.OpenPanel(aPanelBase);
    }

    public override void ClosePanel(UIBase aPanelBase, bool Immediately = false)
    {
        base.ClosePanel(aPanelBase, Immediately);
        if (_Dic.Count == 0)
        {
            _PanelBase.Destroy();
        }
    }

    public override bool CloseFirstPanel() => CloseNewest();

    public override void SetPanelBaseVisible(bool v)
    {
        if (v)
        {
            _PanelBase.Show();
            return;
        }
        _PanelBase.Hide();
    }

    private void CloseAll()
    {
        foreach (var name in _Dic.Keys.ToArray())
        {
            UIMgr.instance.ClosePanel(name);
        }
    }
}
