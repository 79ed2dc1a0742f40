using Vantor.FileHelper;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.UI.ChatFriend;

namespace Vantor.UI.Main;

/// <summary>The chat's part of the main screen: the latest messages, and the button that opens the chat.</summary>
public sealed class ChatCorner : MainCorner
{
    private MiniChatUI _miniChat = null!;
    private ChatFriendUIMgr _chatFriendUIMgr = null!;

    /// <summary>Seconds since the last request for new messages, not counting the time when the screen for chat and friends was open.</summary>
    private float _updateChatTimer;

    public void OnBtn_FriendClick() => _chatFriendUIMgr.OpenFriendPanel();

    public void OnBtn_ChatFriendClick() => _chatFriendUIMgr.OpenChatPanel(ChannelType.World, userId: 0, name: "", faceId: ""); // the other arguments are only for private chats

    protected override void Created()
    {
        InitChatFriend();
        RegisterSysMsg_ChatFriend();
    }

    protected override void Destroyed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(UpdateChatMsg);
        _chatFriendUIMgr.Free();
        FileMgr.singleton.Dispose(); // it writes to this player's folder, so the next player needs a new FileMgr
    }

    private void InitChatFriend()
    {
        Controls.ShowWhile("RedPoint_Chat", static () => ChatSys.GetInstance().HasNews);
        _miniChat = Controls.Get("GO_ChatFriend").AddComponent<MiniChatUI>();
        _chatFriendUIMgr = new ChatFriendUIMgr(OnChatPanelOpen);
        ChatSys.GetInstance().InitData();
        SysTimer.GetInstance().AddOneSecondTimer(UpdateChatMsg);
    }

    private void RegisterSysMsg_ChatFriend()
    {
        this.Hear<ChatMessageData>(SysMessageTypes.SMT_Chat_MsgRecevied, ShowMessage);
        this.Hear<ChannelData_UI?>(SysMessageTypes.SMT_Chat_ChannelListChanged, _chatFriendUIMgr.OnChannelListChanged);
        this.HearResult(SysMessageTypes.SMT_Chat_SendCallback, _chatFriendUIMgr.OnMsgSent);
    }

    /// <summary>Hides the player's resources while the screen for chat and friends is open.</summary>
    private void OnChatPanelOpen(bool isOpen) => Controls.Get("GO_Resources").SetActive(!isOpen);

    /// <param name="readState">1 if the message counts as read from the start, 0 if not.</param>
    private void ShowMessage(int readState, ChatMessageData message)
    {
        _miniChat.OnMsgAdd(message);
        var isMuted = ChatSys.GetInstance().GetChannelData_UI(message.channelType, message.targetId)?.isMsgBlock == true;
        if (readState != 1 && !isMuted && !_chatFriendUIMgr.isOpenPanel && message.senderId != PlayerSys.OwnId)
        {
            ChatSys.GetInstance().HasNews = true;
        }
        _chatFriendUIMgr.OnMsgAdd(message);
    }

    /// <summary>Requests the new messages in the channels World and TeamHall, because the server doesn't push them.</summary>
    private void UpdateChatMsg(float dt)
    {
        if (!ChatSys.GetInstance().isInit)
        {
            return;
        }
        var isDue = _chatFriendUIMgr.isOpenPanel;
        if (!isDue)
        {
            _updateChatTimer += dt;
            isDue = _updateChatTimer >= GlobalInfo.ChatTime;
            _updateChatTimer = isDue ? 0 : _updateChatTimer;
        }
        if (isDue)
        {
            ChatSys.GetInstance().RequestNewMessages(ChannelType.World);
            ChatSys.GetInstance().RequestNewMessages(ChannelType.TeamHall);
        }
    }
}
