namespace Vantor.UI.Mgr;

/// <summary>Manages the main interfaces. The first one, usually the main screen, always stays open. Others, such as the layout editor's, can replace it for a while.</summary>
public sealed class UIMgr_Main(Transform canvas) : UIMgr_Base(canvas)
{
    /// <summary>The main interface that was opened first; null until then.</summary>
    private UIBase_Main? FirstMainUI;

    public override void OpenPanel(UIBase aPanelBase)
    {
        var panel = (UIBase_Main)aPanelBase;
        if (FirstMainUI == null)
        {
            FirstMainUI = panel;
        }
        else if (panel == FirstMainUI)
        {
            throw new InvalidOperationException("多次打开MainUI"); // "the main interface is opened again"
        }
        else if (panel.HideLastPanel()) // whether it replaces the first one
        {
            FirstMainUI.SkinObject.SetActive(false);
        }
        base.OpenPanel(panel);
    }

    public override void ClosePanel(UIBase aPanelBase, bool Immediately = false)
    {
        base.ClosePanel(aPanelBase, Immediately);
        if (aPanelBase == FirstMainUI)
        {
            FirstMainUI = null;
        }
        else if (FirstMainUI != null && _Dic.Count == 1) // only the first one is still open
        {
            FirstMainUI.SkinObject.SetActive(true);
        }
    }
}
