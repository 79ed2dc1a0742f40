namespace Vantor.Data.Scheme.Mgr;

/// <summary>What can drop: a drop names its entries, an entry the items that it may give.</summary>
public sealed class DropInfoMgr
{
    public DropInfoDic _DropInfoDic = SchemeTable.Read<DropInfoDic>();
    public DropListInfo _DropListInfo = SchemeTable.Read<DropListInfo>();

    public DropInfoIdList? GetDropInfoIdList(int DropId) => _DropListInfo._List.GetValueOrDefault(DropId);

    public DropInfoList? GetDropInfoList(int EntryId) => _DropInfoDic._List.GetValueOrDefault(EntryId);
}
