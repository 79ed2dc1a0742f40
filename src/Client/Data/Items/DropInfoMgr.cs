namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of drops. A drop refers to entries, and each entry contains the items that can drop.</summary>
public sealed class DropInfoMgr
{
    public DropInfoDic _DropInfoDic = SchemeTable.Read<DropInfoDic>();
    public DropListInfo _DropListInfo = SchemeTable.Read<DropListInfo>();

    /// <summary>Returns the ids of the entries of a drop, or null.</summary>
    public DropInfoIdList? GetDropInfoIdList(int DropId) => _DropListInfo._List.GetValueOrDefault(DropId);

    /// <summary>Returns the items of a drop entry, or null. The entry gives one of them.</summary>
    public DropInfoList? GetDropInfoList(int EntryId) => _DropInfoDic._List.GetValueOrDefault(EntryId);
}
