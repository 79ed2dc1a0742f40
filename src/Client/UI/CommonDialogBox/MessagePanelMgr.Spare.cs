namespace Vantor.UI.CommonDialogBox;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MessagePanelMgr
{
    public void ShowMessage(int TextId) => Toast(TextId);

    public void ShowMessage(string msg) => Toast(msg);

    /// <summary>Shows a question or an error above the field of the input dialog. Does nothing with other panels.</summary>
    /// <param name="titleTextId">Id of the text; 0 hides it.</param>
    public void SetInputPanelTitle(UIBase aUIBase, int titleTextId)
    {
        if (aUIBase is CommonInputPanel panel)
        {
            panel.ShowTitle(titleTextId);
        }
    }

    /// <summary>Shows a question or an error above the field of the input dialog. Does nothing with other panels.</summary>
    public void SetInputPanelTitle(UIBase aUIBase, string str)
    {
        if (aUIBase is CommonInputPanel panel)
        {
            panel.ShowTitle(str);
        }
    }
}
