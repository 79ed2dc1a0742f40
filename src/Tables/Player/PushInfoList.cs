namespace Vantor.Data.Scheme.Info;

/// <summary>The kinds of push notices that a player can switch off.</summary>
[Table("PushList.txt")]
public sealed class PushInfoList
{
    public List<PushInfo> _List;
}

public sealed class PushInfo
{
    /// <summary>Counted from 1.</summary>
    public int Id;
    [TextId] public int TextId;
}
