namespace Vantor.Data.Scheme.Mgr;

/// <summary>The skins of the player's island, by kind.</summary>
public sealed class SkinSysInfoMgr
{
    public SkinSysInfoList aInfoList = SchemeTable.Read<SkinSysInfoList>();

    public SkinSysInfo? GetAllSkinByType(int type) => aInfoList._List.GetValueOrDefault(type);

    public IslandSkinInfo? GetIslandSkinInfo(int type, int skinId) => GetAllSkinByType(type)?.IslandSkinList.Find(skin => skin.IslandsId == skinId);
}
