namespace Vantor.Data.Scheme.Info;

/// <summary>Table of drops. A drop gives one item from each of its entries in <see cref="DropInfoDic"/>.</summary>
[Table("droplist.txt")]
public sealed class DropListInfo
{
    /// <summary>Keyed by drop id.</summary>
    public Dictionary<int, DropInfoIdList> _List;
}

/// <summary>A drop: the ids of its entries.</summary>
public sealed class DropInfoIdList
{
    [RowOf(typeof(DropInfoDic))] public List<int> _List;
}
