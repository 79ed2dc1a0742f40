namespace Vantor.Data.Scheme.Info;

/// <summary>Table of drop entries. An entry gives one of its items, chosen at random.</summary>
[Table("drop.txt")]
public sealed class DropInfoDic
{
    /// <summary>Keyed by id of the drop entry.</summary>
    public Dictionary<int, DropInfoList> _List;
}

/// <summary>The items of a drop entry. Only one of them is given.</summary>
public sealed class DropInfoList
{
    public List<DropInfo> _List;
}
