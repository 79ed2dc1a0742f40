namespace Vantor.Sys.Chat.Data;

/// <summary>What a row of a conversation is.</summary>
public enum ChatMsgItemType
{
    Msg = 0,

    /// <summary>When the next messages were sent.</summary>
    Time = 1,

    /// <summary>No conversation has such a row yet.</summary>
    ExInfo = 2,
}
