namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the chat channels and their limits.</summary>
[Table("chat.txt")]
public sealed class ChatInfoList
{
    public Dictionary<int, ChatInfo> _List;
}

public sealed class ChatInfo
{
    /// <summary>Type of the channel; 6 is the private chat.</summary>
    public int Channel;
    [TextId] public int Title;
    /// <summary>1 if players can use emojis in the channel, otherwise 0.</summary>
    public int Emoticon;
    public int Toptips;
    public int UnlockLv;
    public int FunId;
    public int TimeLimite;
    /// <summary>Maximum length of a message.</summary>
    public int CodeLimite;
    public int MessageNumber;
}
