using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Quest;

namespace Vantor.UI.ChatFriend;

/// <summary>The row to type in, and what keeps the player from sending.</summary>
public sealed partial class ChatFriendPanel
{
    private const int _writeHere = 93042;
    private const int _isTooLong = 93017;

    /// <summary>A step of quests.</summary>
    private const int _saySomething = 90;

    private InputField _inputField = null!;

    /// <summary>Characters of Chinese and its like take the room of two.</summary>
    private static int LengthOf(string text) => text.Sum(static character => character is >= '\u4E00' and <= '\u9FBB' ? 2 : 1);

    private void InitInput()
    {
        _inputField = Controls.Get<InputField>("InputField");
        _inputField.Filter = static (_, _, typed) => char.IsSurrogate(typed) ? '\0' : typed;
        _inputField.Changed.Add(text => Controls.Get("Btn_Send").SetActive(text != ""));
        _inputField.Submitted.Add(text =>
        {
            SendChatMsg(text, ChatMsgType.Text);
            _inputField.Focus(); // the next one can follow at once
        });
        Controls.OnClick("Btn_Send", () => SendChatMsg(_inputField.Text, ChatMsgType.Text));
        CountDown(0);
        this.Hear(SysMessageTypes.SMT_Chat_SendCallback, (result, _) =>
        {
            if (result == 0)
            {
                _inputField.Text = "";
            }
        });
    }

    /// <summary>Shows the row, or why there is none.</summary>
    private void ShowInput(bool isOpen, string notice)
    {
        Controls.Get("InputObj").SetActive(isOpen);
        Controls.Get("Text_Notice").SetActive(notice != "");
        Controls.Get<Label>("Text_Notice").Text = notice;
        if (!isOpen)
        {
            ShowExpressions(false);
        }
    }

    /// <summary>True if it is on its way.</summary>
    private bool SendChatMsg(string typed, ChatMsgType type)
    {
        var text = typed.Trim();
        if (text == "" || _talk is not { } talk)
        {
            return false;
        }
        var chat = ChatSys.GetInstance();
        if (chat.sendTimer > 0)
        {
            Toast(Text(SharedTexts.WritesTooFast, chat.sendTimer.ToString()));
            return false;
        }
        if (type == ChatMsgType.Text && LengthOf(text) > ConfigOf(talk.Channel).CodeLimite)
        {
            Toast(_isTooLong);
            return false;
        }
        chat.RequestSendMsg(talk.Channel, Conversation?.channelData.targetUserId ?? talk.User, text, type);
        QuestSys.GetInstance().RequestCompleteQuestByType(_saySomething);
        CountDown(0);
        return true;
    }

    /// <summary>Until he may write again, the field says how long that will be.</summary>
    private void CountDown(float elapsed)
    {
        var left = ChatSys.GetInstance().sendTimer;
        ((Label)_inputField.Placeholder!).Text = left == 0 ? Text(_writeHere) : Text(SharedTexts.WritesTooFast, left.ToString());
        if (left > 0)
        {
            SysTimer.GetInstance().AddOneSecondTimer(CountDown);
            return;
        }
        SysTimer.GetInstance().RemoveOneSecondTimer(CountDown);
    }
}
