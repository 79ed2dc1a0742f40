using Vantor.Data.Language;
using Vantor.Sys;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Asks and tells the player, from anywhere. A new question answers the one before it with "none".</summary>
public sealed class MessagePanelMgr : Sys_Singleton<MessagePanelMgr>
{
    public void ShowConfirmPanel(
        string Msg, ConfirmPanelCallback aCallback, object? SrcObj = null, string TitleTxt = "", int buttonOKTxtId = 1, int buttonCancelTxtId = 7)
    {
        UIMgr.instance.ClosePanelImmediately(typeof(ConfirmPanel).FullName!);
        var texts = GameStringMgr.GetInstance();
        var panel = UIMgr.instance.OpenPanel<ConfirmPanel>();
        panel.SetText(TitleTxt == "" ? texts.GetGameString(11) : TitleTxt, Msg, SrcObj);
        panel.SetButtonText(texts.GetGameString(buttonOKTxtId), texts.GetGameString(buttonCancelTxtId));
        panel.OnConfirmPanelCallback = aCallback;
    }

    public void ShowMessageBox(string Msg, string Title = "", Action? CloseEvent = null)
    {
        var panel = UIMgr.instance.OpenPanel<MessageBoxPanel>();
        panel.SetText(Title, Msg);
        panel.OnCloseEvent = CloseEvent;
    }
}
