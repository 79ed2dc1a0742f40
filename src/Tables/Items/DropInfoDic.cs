namespace Vantor.Data.Scheme.Info;

/// <summary>Drop entries: the items that one entry can give, and how many.</summary>
[Table("drop.txt")]
public sealed class DropInfoDic
{
    /// <summary>By drop entry.</summary>
    public Dictionary<int, DropInfoList> _List;
}

public sealed class DropInfoList
{
    public List<DropInfo> _List;
}
