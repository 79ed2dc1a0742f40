namespace Vantor.UI.Mgr;

/// <summary>Manages the dialogs. A new dialog closes the open dialog, unless StaysOpen is true for one of the two.</summary>
public sealed class UIMgr_Input(Transform canvas) : UIMgr_WithBackground(canvas)
{
    public override void OpenPanel(UIBase panel)
    {
        if (!((UIBase_Input)panel).StaysOpen)
        {
            foreach (var open in _Dic.Values.Where(static open => !((UIBase_Input)open).StaysOpen).ToArray())
            {
                open.Close(Immediately: true);
            }
        }
        base.OpenPanel(panel);
        Pointers.Selected = null; // so that an input field behind the dialog doesn't receive the keys
    }

    /// <summary>Closes the newest dialog. Returns false if there is none.</summary>
    public override bool CloseFirstPanel() => CloseNewest();

    /// <summary>Shows the dimmed background behind the newest dialog, or hides it if this dialog needs none.</summary>
    protected override void UpdateBackground()
    {
        var newest = (UIBase_Input)_Dic.GetAt(_Dic.Count - 1).Value;
        if (newest.NeedShowPanelBase())
        {
            _PanelBase.Show(behind: newest.SkinObject.Transform);
            return;
        }
        _PanelBase.Hide();
    }
}
