namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the lords, which are strong monsters on the world map, and of their guards.</summary>
public sealed class LordMonsterInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public LordMonsterInfoList aLordMonsterInfoList = SchemeTable.CreateEmpty<LordMonsterInfoList>();

    public LordMonsterInfo? GetLordMonsterInfo(int Id) => aLordMonsterInfoList._List.GetValueOrDefault(Id);

    /// <summary>Returns a lord's guard, or null. The offset leads from the lord to the guard, in cells of the map.</summary>
    public LordGuardMonsterInfo? GetLordGuardMonsterInfo(int lordNpcId, int posOffsetX, int posOffsetY) =>
        GetLordMonsterInfo(lordNpcId)?.LordGuardMonsters.GetValueOrDefault($"{posOffsetX}_{posOffsetY}");
}
