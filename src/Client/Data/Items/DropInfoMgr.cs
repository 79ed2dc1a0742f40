namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of drops, which are random rewards. A drop consists of entries, and gives one item from each.</summary>
public sealed class DropInfoMgr
{
    public DropInfoDic _DropInfoDic = SchemeTable.Read<DropInfoDic>();
    public DropListInfo _DropListInfo = SchemeTable.Read<DropListInfo>();

    /// <summary>Returns the ids of the entries of a drop, or null.</summary>
    public DropInfoIdList? GetDropInfoIdList(int DropId) => _DropListInfo._List.GetValueOrDefault(DropId);

    /// <summary>Returns the items of a drop entry, or null. The entry gives one of them.</summary>
    public DropInfoList? GetDropInfoList(int EntryId) => _DropInfoDic._List.GetValueOrDefault(EntryId);
}
