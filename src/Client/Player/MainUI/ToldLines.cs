namespace Vantor.UI.Main;

/// <summary>Whoever wants to tell the player something in a line posts <see cref="SysMessageTypes.SMT_ShowMessage"/>.</summary>
public sealed class ToldLines : MainCorner
{
    /// <summary>Open while a line is shown.</summary>
    private MessageInfo? _MessageInfo;

    /// <summary>Off drops what is told meanwhile.</summary>
    private bool ShowMessageFlag = true;

    public void ShowMessage(string Msg)
    {
        if (_MessageInfo == null)
        {
            _MessageInfo = UIMgr.instance.OpenPanel<MessageInfo>();
            _MessageInfo.CloseEvent += closed => _MessageInfo = closed == _MessageInfo ? null : _MessageInfo; // the next line may be there already
            _MessageInfo.OnShowMessageOver += OnShowMessageOver;
        }
        _MessageInfo.ShowMessage(Msg);
    }

    protected override void Created()
    {
        this.Hear<string?>(SysMessageTypes.SMT_ShowMessage, On_SMT_ShowMessage);
        this.HearResult(SysMessageTypes.SMT_ShowMessage_Block, On_SMT_ShowMessage_Block);
    }

    /// <param name="Result">A text's number; below 1 the text comes along.</param>
    private void On_SMT_ShowMessage(int Result, string? text)
    {
        if (ShowMessageFlag)
        {
            ShowMessage(Result > 0 ? Text(Result) : text ?? "");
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
