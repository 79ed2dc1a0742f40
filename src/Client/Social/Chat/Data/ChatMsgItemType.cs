namespace Vantor.Sys.Chat.Data;

/// <summary>The kinds of rows in a conversation.</summary>
public enum ChatMsgItemType
{
    Msg = 0,

    /// <summary>The time at which the next messages were sent.</summary>
    Time = 1,

    /// <summary>Not used yet.</summary>
    ExInfo = 2,
}
