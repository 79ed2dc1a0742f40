namespace Vantor.UI.Mgr;

/// <summary>Dialogs that want an answer: a new one takes the place of the one before, or lies above one that waits.</summary>
public sealed class UIMgr_Input(Transform canvas) : UIMgr_Shaded(canvas)
{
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
        Pointers.Selected = null; // a field below no longer hears the keys
    }

    public override bool CloseFirstPanel() => CloseNewest();

    protected override void ShowBase()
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
