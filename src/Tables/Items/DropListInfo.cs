namespace Vantor.Data.Scheme.Info;

/// <summary>Drops: the entries of "drop.txt" that a drop is made of.</summary>
[Table("droplist.txt")]
public sealed class DropListInfo
{
    /// <summary>By drop.</summary>
    public Dictionary<int, DropInfoIdList> _List;
}

public sealed class DropInfoIdList
{
    [RowOf(typeof(DropInfoDic))] public List<int> _List;
}
