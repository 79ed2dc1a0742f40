using System.Collections;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Friend;

namespace Vantor.UI.ChatFriend;

/// <content>
/// The conversation on the right. It scrolls to the end after each message of the player. After messages of others, it only does so if
/// the end is already in view.
/// </content>
public sealed partial class ChatFriendPanel
{
    private const int _newMessagesText = 93007;

    /// <summary>The channels in which players can't write, with the ids of the texts that replace the input row.</summary>
    private static readonly Dictionary<int, int> _readOnly = new() { [(int)ChannelType.System] = 93009, [(int)ChannelType.TeamHall] = 202056 };

    private ListView _msgList = null!;
    private SwitchButton Btn_Mute = null!;

    /// <summary>The channel whose conversation is shown on the right, or null. A private channel may not exist yet.</summary>
    private (int ChannelType, ulong User)? _conversation;

    private int _newMsgCount;

    /// <summary>The size of the conversation's view after the last scrolling, and whether the end was in view.</summary>
    private (Vector2 Size, bool IsAtEnd) _lastView;

    private ChannelData_UI? _curSelectChannel => _conversation is { } conversation ? ChatSys.GetInstance().GetChannelData_UI(conversation.ChannelType, conversation.User) : null;

    /// <summary>The friend in the current private chat; null in other conversations.</summary>
    private Friend_Data? Friend => _conversation is ((int)ChannelType.PrivateChat, var user) ? FriendSys.GetInstance().GetFriendDataByUserId(user) : null;

    /// <summary>Number of new messages at the end that the player hasn't seen, because the conversation shows earlier ones.</summary>
    private int newMsgCount
    {
        get => _newMsgCount;
        set
        {
            if (_newMsgCount == value)
            {
                return;
            }
            _newMsgCount = value;
            Controls.Get("Btn_NewMsg").SetActive(value > 0);
            Controls.Get<Label>("Text_NewMsg").Text = Text(_newMessagesText, value.ToString());
        }
    }

    /// <summary>Called when a message was added to a channel, possibly by the player.</summary>
    public void OnMsgAdd(ChatMessageData message)
    {
        if (_conversation == (message.channelType, message.targetId))
        {
            RefreshMsgList(isFromOther: message.senderId != PlayerSys.OwnId);
        }
        if (_curModule == ModuleType.Chat)
        {
            ShowChannels(keepsPosition: true); // in a busy chat, the player could otherwise never reach the other rows
        }
        else if (message.channelType == (int)ChannelType.PrivateChat)
        {
            OnFriendMsg(message.targetId);
        }
    }

    private static ChatInfo ConfigOf(int channelType) => SchemeMgr.singleton.GetChatInfoMgr().GetChatInfo(channelType)!;

    private void InitConversation()
    {
        var item = Skins.ChatMsgItem_prefab.LoadTemplate();
        _msgList = Controls.Get("LV_ScrollRect").GetOrAddComponent<ListView>();
        _msgList.Cell = item;
        _msgList.Bind = ShowMsg;
        _msgList.GetComponent<ScrollView>()!.Moved.Add(_ => KeepEnd());
        Controls.OnClick("Btn_NewMsg", ShowLatestMsg);
        Btn_Mute = Controls.Get<SwitchButton>("Btn_Mute");
        Btn_Mute.onValueChanged.Add(Mute);
    }

    /// <summary>Shows the conversation of a channel on the right.</summary>
    /// <param name="userId">The other player in a private chat; 0 for all other channels.</param>
    /// <param name="name">Name of the other player in a private chat; null for the name that the channel has stored.</param>
    private void ShowConversation(int channelType, ulong userId, string? name = null)
    {
        _conversation = (channelType, userId);
        var channel = _curSelectChannel;
        var config = ConfigOf(channelType);
        ShowPage("GO_Chat", channelType == (int)ChannelType.PrivateChat ? name ?? channel?.channelName ?? "" : Text(config.Title));
        Btn_Mute.Owner.SetActive(true);
        Btn_Mute.SwitchState(Friend?.isMsgBlock ?? channel?.isMsgBlock == true);
        var feature = (FunctionOpenType)config.FunId;
        if (_readOnly.TryGetValue(channelType, out var noticeText))
        {
            ShowInput(isOpen: false, Text(noticeText));
        }
        else
        {
            var isOpen = PlayerSys.GetInstance().CheckFunctionOpened(feature);
            ShowInput(isOpen, isOpen ? "" : PlayerSys.GetInstance().DescribeMissing(feature));
        }
        var allowsEmoji = config.Emoticon != 0;
        Controls.Get("Btn_Emotion").SetActive(allowsEmoji);
        if (!allowsEmoji)
        {
            ShowEmojiPicker(false);
        }
        ShowLatestMsg();
    }

    private void Mute(bool isMuted)
    {
        if (Friend is { } friend)
        {
            friend.isMsgBlock = isMuted;
        }
        else if (_curSelectChannel is { } channel)
        {
            ChatSys.GetInstance().ChangeMsgBlockState(channel, isMuted);
        }
    }

    /// <summary>Whether the end of the conversation is in view, or almost.</summary>
    private bool IsAtEnd()
    {
        const float nearTheEnd = 0.15f;
        var view = _msgList.GetComponent<ScrollView>()!;
        var page = view.Viewport!.Size.Y;
        var hidden = view.Content!.Size.Y - page;
        // In a long conversation, 15% would be many pages. In a busy channel, nobody could leave them before the next message.
        return hidden <= 0 || view.NormalizedPosition.Y * hidden < Math.Min(nearTheEnd * hidden, page / 2);
    }

    /// <summary>Keeps the end of the conversation in view when the size of the view changes, for example with the window.</summary>
    private void KeepEnd()
    {
        var size = _msgList.GetComponent<ScrollView>()!.Viewport!.Size;
        if (_lastView.IsAtEnd && _lastView.Size != size)
        {
            ShowEnd();
            StartRoutine(ShowEndAgain());
        }
        _lastView = (size, IsAtEnd());
    }

    /// <param name="isFromOther">Whether another player has written the new message. If so, earlier messages that the player is reading stay in view.</param>
    private void RefreshMsgList(bool isFromOther)
    {
        if (!isFromOther || IsAtEnd())
        {
            Mgr.LinkPause = ClickPause.Begin(seconds: 0.25); // short, because busy channels have new messages every second
            ShowLatestMsg();
            return;
        }
        UpdateMsgCount();
        _msgList.Reload();
        newMsgCount++;
    }

    private void ShowLatestMsg()
    {
        UpdateMsgCount();
        newMsgCount = 0;
        _msgList.Reload(keepsPosition: false);
        ShowEnd();
        StartRoutine(ShowEndAgain());
    }

    private void ShowEnd() => _msgList.JumpTo(_msgList.Count - 1, viewOffset: 1, cellOffset: 1);

    /// <summary>Scrolls to the end again in the next frame, because a page that was hidden only gets its height then.</summary>
    private IEnumerator ShowEndAgain()
    {
        yield return null;
        ShowEnd();
    }

    /// <summary>Updates the number of rows, and marks the channel as read.</summary>
    private void UpdateMsgCount()
    {
        _msgList.Count = _curSelectChannel?.msgList_UI.Count ?? 0;
        Controls.Get("GO_Empty").SetActive(_msgList.Count == 0);
        if (_curSelectChannel is { } channel)
        {
            channel.noticeNum = 0;
        }
    }

    private void ShowMsg(SceneObject row, int index)
    {
        newMsgCount = Math.Min(newMsgCount, _msgList.Count - 1 - index); // this message is now in view, so only those below it can be unseen
        row.GetOrAddComponent<ChatMsgItem>().Init(index, _curSelectChannel!.msgList_UI[index]);
    }
}
