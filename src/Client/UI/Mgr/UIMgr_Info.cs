using Vantor.Controller.Sound;
using Vantor.Sys.Guide;

namespace Vantor.UI.Mgr;

/// <summary>Windows with information. What lies below them is dimmed while at least one wants it.</summary>
public sealed class UIMgr_Info : UIMgr_Base
{
    internal const int OpenSound = 483;

    private readonly LayerBase _PanelBase;

    public UIMgr_Info(Transform canvas) : base(canvas) => _PanelBase = new(canvas, () => CloseFirstPanel());

    private bool TakesTouches => _Dic.Values.Any(static panel => !panel.LetsTouchesPass);

    private bool IsDimmed => _Dic.Values.Any(static panel => ((UIBase_Info)panel).NeedShowPanelBase());

    public override UIBase? GetCurPanel() => _Dic.Count == 0 ? null : _Dic.GetAt(_Dic.Count - 1).Value;

    public override void OpenPanel(UIBase aPanelBase)
    {
        base.OpenPanel(aPanelBase);
        ShowBase();
        PlayOpenSound(aPanelBase);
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

    public override void SetPanelBaseVisible(bool v)
    {
        if (v)
        {
            ShowBase();
            return;
        }
        _PanelBase.Hide();
    }

    public override bool CloseFirstPanel() => !GuideSys.FirstShow && CloseNewest();

    private void ShowBase()
    {
        if (TakesTouches)
        {
            _PanelBase.Show(IsDimmed);
            return;
        }
        _PanelBase.Hide();
    }

    /// <summary>A skin with a sound of its own needs no other.</summary>
    private static void PlayOpenSound(UIBase panel)
    {
        if (!panel.SkinObject.TryGetComponent<Compents.ButtonSoundCtrl>(out _))
        {
            SoundController.singleton.PlaySound(OpenSound, null);
        }
    }
}
