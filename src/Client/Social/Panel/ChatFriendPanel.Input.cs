using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Quest;

namespace Vantor.UI.ChatFriend;

/// <content>The input row: checks the player's messages and sends them.</content>
public sealed partial class ChatFriendPanel
{
    private const int _tooLongText = 93017;

    private ChatInputCtrl _input = null!;

    internal bool showSendBtn { set => Controls.Get("Btn_Send").SetActive(value); }

    internal void ClearInput() => _input.Clear();

    /// <summary>Returns the length of a text. Chinese characters count twice, because they are wider.</summary>
    private static int LengthOf(string text) => text.Sum(static character => character is >= '\u4E00' and <= '\u9FBB' ? 2 : 1);

    private void InitInput()
    {
        var field = Controls.Get<InputField>("InputField");
        _input = field.Owner.AddComponent<ChatInputCtrl>();
        _input.SetInputField(field, this);
        _input.onInputSumbit += OnInputSubmit;
        Controls.OnClick("Btn_Send", OnBtnSendClick);
        CountDown(elapsed: 0);
        field.Text = Mgr.Draft;
        field.Changed.Add(static text => Mgr.Draft = text);
    }

    private void OnBtnSendClick() => OnInputSubmit(_input.sendText);

    private void OnInputSubmit(string text)
    {
        if (!_input.IsEmpty)
        {
            SendChatMsg(text, ChatMsgType.Text);
        }
    }

    /// <summary>Shows or hides the input row.</summary>
    /// <param name="notice">The reason why the player can't write here; empty for no notice.</param>
    private void ShowInput(bool isOpen, string notice)
    {
        Controls.Get("InputObj").SetActive(isOpen);
        Controls.Get("Text_Notice").SetActive(notice != "");
        Controls.Get<Label>("Text_Notice").Text = notice;
        if (!isOpen)
        {
            ShowEmojiPicker(false);
        }
    }

    /// <summary>Sends a message. Returns false if that isn't possible, for example because the player has to wait.</summary>
    private bool SendChatMsg(string typed, ChatMsgType type)
    {
        var chat = ChatSys.GetInstance();
        if (!chat.CheckPauseOrExplain())
        {
            return false;
        }
        var text = typed.Trim();
        if (text == "" || _conversation is not { } conversation)
        {
            return false;
        }
        if (type == ChatMsgType.Text && LengthOf(text) > ConfigOf(conversation.ChannelType).CodeLimite)
        {
            Toast(_tooLongText);
            return false;
        }
        var receiver = _curSelectChannel?.channelData.targetUserId ?? conversation.User; // a new private chat has no channel before its first message
        chat.RequestSendMsg(conversation.ChannelType, receiver, text, type);
        if (chat.sendTimer == 0)
        {
            return false; // not sent: the player has no guild or team, or has blocked the receiver
        }
        Mgr.PendingText = type == ChatMsgType.Text ? text : "";
        QuestSys.GetInstance().RequestCompleteQuestByType(Goal.SendChatMessage);
        CountDown(elapsed: 0);
        return true;
    }

    /// <summary>Shows the remaining time until the player can write again, and updates it every second.</summary>
    private void CountDown(float elapsed)
    {
        var left = ChatSys.GetInstance().sendTimer;
        _input.SetCountdown(left);
        if (left > 0)
        {
            SysTimer.GetInstance().AddOneSecondTimer(CountDown); // a callback that is already registered isn't added again
            return;
        }
        SysTimer.GetInstance().RemoveOneSecondTimer(CountDown);
    }
}
