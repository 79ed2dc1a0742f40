namespace Vantor.Data.Scheme.Info;

/// <summary>The channels of the chat and their limits.</summary>
[Table("chat.txt")]
public sealed class ChatInfoList
{
    public Dictionary<int, ChatInfo> _List;
}

public sealed class ChatInfo
{
    /// <summary>The kind of channel; 6 is the private chat.</summary>
    public int Channel;
    [TextId] public int Title;
    /// <summary>0 when the channel offers no emoji.</summary>
    public int Emoticon;
    public int Toptips;
    public int UnlockLv;
    public int FunId;
    public int TimeLimite;
    public int CodeLimite;
    public int MessageNumber;
}
