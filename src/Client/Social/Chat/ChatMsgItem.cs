using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <summary>A row of a conversation: a message of another player on the left, the player's own on the right, or a time in the middle.</summary>
public sealed class ChatMsgItem : ScrollItemBase_AdaptiveHeight
{
    private const float _timeHeight = 40;

    /// <summary>Space around another player's message, with room for the name. <see cref="_spaceOwn"/> is for the player's own messages.</summary>
    private const float _spaceOther = 40;
    private const float _spaceOwn = 16;

    private ControlIndex _controls = null!;
    private ChatMsgItemContent _contentLeft = null!;
    private ChatMsgItemContent _contentRight = null!;

    public void Init(int index, ChatMsgItemData item)
    {
        var messageType = item.data?.senderId == PlayerSys.OwnId ? ChatItemType.MsgMine : ChatItemType.MsgOther;
        var type = item.type == ChatMsgItemType.Time ? ChatItemType.Time : messageType;
        _controls.Get("Left").SetActive(type == ChatItemType.MsgOther);
        _controls.Get("Right").SetActive(type == ChatItemType.MsgMine);
        _controls.Get("Text_Time").SetActive(type == ChatItemType.Time);
        if (type == ChatItemType.Time)
        {
            _controls.Get<Label>("Text_Time").Text = ChatFriendUIMgr.GetMsgSendTimeString2(item.time);
            SetItemHeight(index, space: 0, _timeHeight);
            return;
        }
        var isOwn = type == ChatItemType.MsgMine;
        var height = (isOwn ? _contentRight : _contentLeft).Init(item.data!, linkColor: isOwn ? "#ff9a4d" : "#ffb71d");
        SetItemHeight(index, isOwn ? _spaceOwn : _spaceOther, height);
    }

    protected override void Created()
    {
        _controls = Owner.Controls();
        _contentLeft = _controls.Get("Left").AddComponent<ChatMsgItemContent>();
        _contentRight = _controls.Get("Right").AddComponent<ChatMsgItemContent>();
    }
}
