namespace Vantor.UI.Mgr;

/// <summary>Manages the main screen, and panels that can replace it for a while, such as the layout editor.</summary>
public sealed class UIMgr_Main(Transform canvas) : UIMgr_Base(canvas)
{
    /// <summary>The main screen, which is the first panel on this layer; null until it opens.</summary>
    private UIBase_Main? FirstMainUI;

    public override void OpenPanel(UIBase panel)
    {
        var newPanel = (UIBase_Main)panel;
        if (FirstMainUI == null)
        {
            FirstMainUI = newPanel;
        }
        else if (newPanel == FirstMainUI)
        {
            throw new InvalidOperationException("多次打开MainUI"); // "the main screen is opened again"
        }
        else if (newPanel.HideLastPanel()) // whether the new panel replaces the main screen
        {
            FirstMainUI.SkinObject.SetActive(false);
        }
        base.OpenPanel(panel);
    }

    public override void ClosePanel(UIBase panel, bool Immediately = false)
    {
        base.ClosePanel(panel, Immediately);
        if (panel == FirstMainUI)
        {
            FirstMainUI = null;
        }
        else if (FirstMainUI != null && _Dic.Count == 1) // only the main screen is still open
        {
            FirstMainUI.SkinObject.SetActive(true);
        }
    }
}
