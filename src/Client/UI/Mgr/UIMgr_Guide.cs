namespace Vantor.UI.Mgr;

/// <summary>The tutorial's panels. They use up the back key and end by themselves.</summary>
public sealed class UIMgr_Guide(Transform canvas) : UIMgr_Base(canvas)
{
    private readonly LayerBase _PanelBase = new(canvas);

    public override bool CloseFirstPanel() => _Dic.Count > 0;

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
