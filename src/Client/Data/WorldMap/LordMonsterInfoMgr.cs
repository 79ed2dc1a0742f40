namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the lords, which are the great monsters of the world map, and of their guards.</summary>
public sealed class LordMonsterInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public LordMonsterInfoList aLordMonsterInfoList = SchemeTable.CreateEmpty<LordMonsterInfoList>();

    public LordMonsterInfo? GetLordMonsterInfo(int Id) => aLordMonsterInfoList._List.GetValueOrDefault(Id);

    /// <summary>Returns the guard that stands this many cells of the map away from its lord, or null.</summary>
    public LordGuardMonsterInfo? GetLordGuardMonsterInfo(int lordNpcId, int posOffsetX, int posOffsetY) =>
        GetLordMonsterInfo(lordNpcId)?.LordGuardMonsters.GetValueOrDefault($"{posOffsetX}_{posOffsetY}");
}
