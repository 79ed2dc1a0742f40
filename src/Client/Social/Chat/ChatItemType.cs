namespace Vantor.UI.ChatFriend;

/// <summary>The layouts for rows of a conversation.</summary>
public enum ChatItemType
{
    MsgOther = 0,
    MsgMine = 1,
    Time = 2,

    /// <summary>Not used yet.</summary>
    GuildSysMsg = 3,
}
