namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the skins for the player's island, by type.</summary>
public sealed class SkinSysInfoMgr
{
    public SkinSysInfoList aInfoList = SchemeTable.Read<SkinSysInfoList>();

    public SkinSysInfo? GetAllSkinByType(int type) => aInfoList._List.GetValueOrDefault(type);

    public IslandSkinInfo? GetIslandSkinInfo(int type, int skinId) => GetAllSkinByType(type)?.IslandSkinList.Find(skin => skin.IslandsId == skinId);
}
