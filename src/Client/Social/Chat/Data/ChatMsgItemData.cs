namespace Vantor.Sys.Chat.Data;

/// <summary>A row of a conversation: a message, or the time at which the next messages were sent.</summary>
/// <param name="data">The message; null for a time.</param>
/// <param name="time">The time in seconds of the server clock; 0 for a message.</param>
public sealed record ChatMsgItemData(ChatMsgItemType type, ChatMessageData? data, long time);
