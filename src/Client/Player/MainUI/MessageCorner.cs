namespace Vantor.UI.Main;

/// <summary>Shows short messages to the player. To show one, post <see cref="SysMessageTypes.SMT_ShowMessage"/>.</summary>
public sealed class MessageCorner : MainCorner
{
    /// <summary>The panel with the current message; null if there is none.</summary>
    private MessageInfo? _MessageInfo;

    /// <summary>Whether messages are shown. While this is false, new messages are dropped.</summary>
    private bool ShowMessageFlag = true;

    /// <summary>The last message that came while the clouds were closed. It is shown when they open. Null if there is none.</summary>
    private string? _delayedMessage;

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

    protected override void Frame() => ShowDelayedMessage();

    private void ShowDelayedMessage()
    {
        if (_delayedMessage != null && !CloudMask.IsClosed())
        {
            ShowMessage(_delayedMessage);
            _delayedMessage = null;
        }
    }

    /// <param name="Result">Id of a text; 0 or less to show <paramref name="text"/>.</param>
    private void On_SMT_ShowMessage(int Result, string? text)
    {
        if (ShowMessageFlag)
        {
            _delayedMessage = Result > 0 ? Text(Result) : text ?? "";
            ShowDelayedMessage();
        }
    }

    private void On_SMT_ShowMessage_Block(int Result)
    {
        ShowMessageFlag = Result == 0;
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
