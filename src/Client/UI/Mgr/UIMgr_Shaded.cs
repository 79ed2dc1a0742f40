namespace Vantor.UI.Mgr;

/// <summary>A layer with a ground behind its panels, which takes the touches beside them and may dim what lies below.</summary>
public abstract class UIMgr_Shaded : UIMgr_Base
{
    private protected readonly LayerBase _PanelBase;

    protected UIMgr_Shaded(Transform canvas) : base(canvas) => _PanelBase = new(canvas, () => CloseFirstPanel());

    public override void OpenPanel(UIBase aPanelBase)
    {
        base.OpenPanel(aPanelBase);
        ShowBase();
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

    /// <summary>Shows or hides the ground, as the open panels want it.</summary>
    protected abstract void ShowBase();
}
