namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of drops. A drop refers to entries, and each entry contains the items that can drop.</summary>
public sealed class DropInfoMgr
{
    public DropInfoDic _DropInfoDic = SchemeTable.Read<DropInfoDic>();
    public DropListInfo _DropListInfo = SchemeTable.Read<DropListInfo>();

    public DropInfoIdList? GetDropInfoIdList(int DropId) => _DropListInfo._List.GetValueOrDefault(DropId);

    public DropInfoList? GetDropInfoList(int EntryId) => _DropInfoDic._List.GetValueOrDefault(EntryId);
}
