namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the chat channels and their limits.</summary>
[Table("chat.txt")]
public sealed class ChatInfoList
{
    /// <summary>Keyed by <see cref="ChatInfo.Channel"/>.</summary>
    public Dictionary<int, ChatInfo> _List;
}

/// <summary>A chat channel.</summary>
public sealed class ChatInfo
{
    /// <summary>A <c>ChannelType</c>, such as 6 for the private chat.</summary>
    public int Channel;
    [TextId] public int Title;
    /// <summary>1 if players can use emoji in the channel, otherwise 0.</summary>
    public int Emoticon;
    /// <summary>What this number stands for isn't known.</summary>
    [Unread] public int Toptips;
    /// <summary>The player level required to write in the channel.</summary>
    public int UnlockLv;
    /// <summary>The <see cref="FunctionOpenType"/> that the player must have unlocked to write in the channel, such as guilds for the guild's channel.</summary>
    public int FunId;
    /// <summary>Seconds between two messages of a player. Not used: the client has the same time for all channels.</summary>
    [Unread] public int TimeLimite;
    /// <summary>Maximum number of characters in a message. Chinese characters count twice.</summary>
    public int CodeLimite;
    /// <summary>Number of messages that the channel keeps.</summary>
    [Unread] public int MessageNumber;
}
