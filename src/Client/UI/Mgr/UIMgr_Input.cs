namespace Vantor.UI.Mgr;

/// <summary>Dialogs that want an answer, one at a time. Some wait below the newer ones until these have theirs.</summary>
public sealed class UIMgr_Input : UIMgr_Base
{
    private readonly LayerBase _PanelBase;
    private UIBase_Input? _CurUI;

    public UIMgr_Input(Transform canvas) : base(canvas) => _PanelBase = new(canvas, () => CloseFirstPanel());

    public override void OpenPanel(UIBase aPanelBase)
    {
        StepAside();
        base.OpenPanel(aPanelBase);
        Show((UIBase_Input)aPanelBase);
        UIMgr_Info.PlayOpenSound(aPanelBase);
    }

    /// <summary>A dialog that waits is used anew.</summary>
    public override void Raise(UIBase panel)
    {
        if (panel != _CurUI)
        {
            StepAside();
            _Dic.Remove(panel.UIName);
            base.OpenPanel(panel);
            Show((UIBase_Input)panel);
        }
    }

    public override void ClosePanel(UIBase aPanelBase, bool Immediately = false)
    {
        base.ClosePanel(aPanelBase, Immediately);
        if (_CurUI == aPanelBase)
        {
            _CurUI = null;
            if (_Dic.Count > 0)
            {
                Show((UIBase_Input)_Dic.GetAt(_Dic.Count - 1).Value);
            }
        }
        if (_Dic.Count == 0 && Immediately)
        {
            _PanelBase.Destroy();
        }
    }

    public override float OpenAnimation() => _PanelBase.FadeIn();

    public override float CloseAnimation() => _Dic.Count == 0 ? _PanelBase.FadeOut() : 0;

    public override bool CloseFirstPanel() => CloseNewest();

    private void StepAside()
    {
        if (_CurUI != null && !_CurUI.Waits)
        {
            _CurUI.Close(true);
        }
        if (_CurUI != null) // the one that has been waiting below
        {
            _CurUI.SkinObject.SetActive(false);
        }
    }

    private void Show(UIBase_Input panel)
    {
        _CurUI = panel;
        panel.SkinObject.SetActive(true);
        if (panel.NeedShowPanelBase())
        {
            _PanelBase.Show();
        }
        else
        {
            _PanelBase.Hide();
        }
    }
}
