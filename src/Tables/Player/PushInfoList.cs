namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the push notifications that players can switch off.</summary>
[Table("PushList.txt")]
public sealed class PushInfoList
{
    public List<PushInfo> _List;
}

/// <summary>A kind of push notifications.</summary>
public sealed class PushInfo
{
    /// <summary>Number of the notification type, starting at 1.</summary>
    public int Id;
    [TextId] public int TextId;
}
