namespace Vantor.UI.ChatFriend;

/// <summary>How a row of a conversation is laid out.</summary>
public enum ChatItemType
{
    MsgOther = 0,
    MsgMine = 1,
    Time = 2,

    /// <summary>No conversation has such a row yet.</summary>
    GuildSysMsg = 3,
}
