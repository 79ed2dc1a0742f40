namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table with the looks of the island, called skins in the code. They are grouped by type, but there is only type 1.</summary>
public sealed class SkinSysInfoMgr
{
    public SkinSysInfoList aInfoList = SchemeTable.Read<SkinSysInfoList>();

    public SkinSysInfo? GetAllSkinByType(int type) => aInfoList._List.GetValueOrDefault(type);

    public IslandSkinInfo? GetIslandSkinInfo(int type, int skinId) => GetAllSkinByType(type)?.IslandSkinList.Find(skin => skin.IslandsId == skinId);
}
