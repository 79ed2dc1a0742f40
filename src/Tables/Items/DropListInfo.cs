namespace Vantor.Data.Scheme.Info;

/// <summary>Table of drops, which are random rewards. A drop has several entries, each a list of items in <see cref="DropInfoDic"/>. The player gets one item from each list.</summary>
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
