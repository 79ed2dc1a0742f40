using Vantor.Controller.Sound;

namespace Vantor.UI.Mgr;

/// <summary>Dialogs that want an answer: a new one takes the place of the one before, or lies above one that waits.</summary>
public sealed class UIMgr_Input : UIMgr_Base
{
    private readonly LayerBase _PanelBase;

    public UIMgr_Input(Transform canvas) : base(canvas) => _PanelBase = new(canvas, () => CloseFirstPanel());

    public override void OpenPanel(UIBase aPanelBase)
    {
        if (!((UIBase_Input)aPanelBase).Waits)
        {
            foreach (var open in _Dic.Values.Where(static open => !((UIBase_Input)open).Waits).ToArray())
            {
                open.Close(true);
            }
        }
        base.OpenPanel(aPanelBase);
        ShowBase();
        SoundController.singleton.PlaySound(UIMgr_Info.OpenSound, null);
    }

    public override void ClosePanel(UIBase aPanelBase, bool Immediately = false)
    {
        base.ClosePanel(aPanelBase, Immediately);
        if (_Dic.Count > 0)
        {
            ShowBase();
        }
        else if (Immediately)
        {
            _PanelBase.Destroy();
        }
    }

    public override float OpenAnimation() => _Dic.Count == 1 ? _PanelBase.FadeIn() : 0;

    public override float CloseAnimation() => _Dic.Count == 0 ? _PanelBase.FadeOut() : 0;

    public override bool CloseFirstPanel() => CloseNewest();

    private void ShowBase()
    {
        var newest = (UIBase_Input)_Dic.GetAt(_Dic.Count - 1).Value;
        if (newest.NeedShowPanelBase())
        {
            _PanelBase.Show(below: newest.SkinObject.Transform);
            return;
        }
        _PanelBase.Hide();
    }
}
