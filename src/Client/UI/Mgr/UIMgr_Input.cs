namespace Vantor.UI.Mgr;

/// <summary>Dialogs that want an answer, one at a time.</summary>
public sealed class UIMgr_Input : UIMgr_Base
{
    private readonly LayerBase _PanelBase;
    private UIBase? _CurUI;

    public UIMgr_Input(Transform canvas) : base(canvas) => _PanelBase = new(canvas, () => CloseFirstPanel());

    public override void OpenPanel(UIBase aPanelBase)
    {
        if (_CurUI != null)
        {
            _CurUI.Close(true);
        }
        if (((UIBase_Input)aPanelBase).NeedShowPanelBase())
        {
            _PanelBase.Show();
        }
        else
        {
            _PanelBase.Hide();
        }
        base.OpenPanel(aPanelBase);
        _CurUI = aPanelBase;
        UIMgr_Info.PlayOpenSound(aPanelBase);
    }

    public override void ClosePanel(UIBase aPanelBase, bool Immediately = false)
    {
        base.ClosePanel(aPanelBase, Immediately);
        if (_CurUI == aPanelBase)
        {
            _CurUI = null;
        }
        if (_Dic.Count == 0 && Immediately)
        {
            _PanelBase.Destroy();
        }
    }

    public override float OpenAnimation() => _PanelBase.FadeIn();

    public override float CloseAnimation() => _Dic.Count == 0 ? _PanelBase.FadeOut() : 0;

    public override bool CloseFirstPanel() => CloseNewest();
}
