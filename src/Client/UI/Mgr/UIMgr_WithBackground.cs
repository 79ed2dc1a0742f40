using Vantor.Controller.Sound;

namespace Vantor.UI.Mgr;

/// <summary>Base class of layers with a background, which catches clicks beside the panels and can dim everything behind it.</summary>
public abstract class UIMgr_WithBackground : UIMgr_Base
{
    /// <summary>Id of the sound with which panels open.</summary>
    internal const int OpenSound = 483;

    /// <summary>The background. A click on it has the same effect as the back key.</summary>
    private protected readonly LayerBackground _PanelBase;

    protected UIMgr_WithBackground(Transform canvas) : base(canvas) => _PanelBase = new(canvas, () => CloseFirstPanel());

    public override void OpenPanel(UIBase panel)
    {
        base.OpenPanel(panel);
        _PanelBase.IgnoreClicksBriefly();
        UpdateBackground();
        if (!panel.SkinObject.TryGetComponent<ButtonSoundCtrl>(out _)) // a skin with its own sound needs no other
        {
            SoundController.singleton.PlaySound(OpenSound, source: null);
        }
    }

    public override void ClosePanel(UIBase panel, bool Immediately = false)
    {
        base.ClosePanel(panel, Immediately);
        if (_Dic.Count > 0)
        {
            UpdateBackground();
        }
        else if (Immediately)
        {
            _PanelBase.Destroy();
        }
    }

    /// <summary>Fades in the background with the first panel. Returns the duration in seconds.</summary>
    public override float OpenAnimation() => _Dic.Count == 1 ? _PanelBase.FadeIn() : 0;

    /// <summary>Fades out the background after the last panel. Returns the duration in seconds.</summary>
    public override float CloseAnimation() => _Dic.Count == 0 ? _PanelBase.FadeOut() : 0;

    /// <summary>Shows or hides the background, depending on the open panels.</summary>
    protected abstract void UpdateBackground();
}
