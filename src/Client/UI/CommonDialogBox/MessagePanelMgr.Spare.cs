namespace Vantor.UI.CommonDialogBox;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MessagePanelMgr
{
    public void ShowMessage(int TextId) => Toast(TextId);

    public void ShowMessage(string msg) => Toast(msg);

    /// <summary>0 for none.</summary>
    public void SetInputPanelTitle(UIBase aUIBase, int titleTextId)
    {
        if (aUIBase is CommonInputPanel panel)
        {
            panel.ShowTitle(titleTextId);
        }
    }

    /// <summary>Tells in the dialog what is wrong with the text. Other panels stay as they are.</summary>
    public void SetInputPanelTitle(UIBase aUIBase, string str)
    {
        if (aUIBase is CommonInputPanel panel)
        {
            panel.ShowTitle(str);
        }
    }
}
