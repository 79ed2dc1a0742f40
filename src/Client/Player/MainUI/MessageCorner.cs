using System.Collections;

namespace Vantor.UI.Main;

/// <summary>The part of the main screen that shows short messages. To show one, post <see cref="SysMessageTypes.SMT_ShowMessage"/>.</summary>
public sealed class MessageCorner : MainCorner
{
    /// <summary>The panel with the current message; null if there is none.</summary>
    private MessageInfo? _MessageInfo;

    /// <summary>Whether messages are shown. While this is false, new messages are dropped.</summary>
    private bool ShowMessageFlag = true;

    public void ShowMessage(string Msg)
    {
        if (_MessageInfo == null)
        {
            _MessageInfo = UIMgr.instance.OpenPanel<MessageInfo>();
            _MessageInfo.CloseEvent += closed => _MessageInfo = closed == _MessageInfo ? null : _MessageInfo; // a newer panel may be open already
            _MessageInfo.OnShowMessageOver += OnShowMessageOver;
        }
        _MessageInfo.ShowMessage(Msg);
    }

    protected override void Created()
    {
        this.Hear<string?>(SysMessageTypes.SMT_ShowMessage, On_SMT_ShowMessage);
        this.HearResult(SysMessageTypes.SMT_ShowMessage_Block, On_SMT_ShowMessage_Block);
    }

    /// <summary>Shows a message when the clouds have opened and no other message is shown.</summary>
    private IEnumerator ShowAfterClouds(string message)
    {
        while (CloudMask.IsClosed() || _MessageInfo != null)
        {
            yield return null;
        }
        if (this != null)
        {
            ShowMessage(message);
        }
    }

    /// <param name="textId">Id of the message; 0 or less to show <paramref name="text"/>.</param>
    private void On_SMT_ShowMessage(int textId, string? text)
    {
        if (!ShowMessageFlag)
        {
            return;
        }
        var message = textId > 0 ? Text(textId) : text ?? "";
        if (CloudMask.IsClosed())
        {
            SysMgr.GetInstance().StartRoutine(ShowAfterClouds(message)); // a routine of this corner would end when a full-screen panel hides it
        }
        else
        {
            ShowMessage(message);
        }
    }

    /// <param name="isBlocked">1 to drop messages, 0 to show them.</param>
    private void On_SMT_ShowMessage_Block(int isBlocked)
    {
        ShowMessageFlag = isBlocked == 0;
        if (!ShowMessageFlag)
        {
            OnShowMessageOver();
        }
    }

    private void OnShowMessageOver()
    {
        if (_MessageInfo != null)
        {
            _MessageInfo.Close();
            _MessageInfo = null;
        }
    }
}
