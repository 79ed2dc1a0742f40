namespace Vantor.Sys.Chat.Data;

/// <summary>A row of a conversation: a message, or the time at which the next ones were sent.</summary>
/// <param name="data">Null for a time.</param>
/// <param name="time">Seconds of the server's clock; 0 for a message.</param>
public sealed record ChatMsgItemData(ChatMsgItemType type, ChatMessageData? data, long time);
