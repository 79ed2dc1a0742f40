namespace Vantor.Data.Scheme.Mgr;

/// <summary>The great monsters of the world map, with the guards around them.</summary>
public sealed class LordMonsterInfoMgr
{
    public LordMonsterInfoList aLordMonsterInfoList = SchemeTable.Empty<LordMonsterInfoList>();

    public LordMonsterInfo? GetLordMonsterInfo(int Id) => aLordMonsterInfoList._List.GetValueOrDefault(Id);

    /// <summary>The guard who stands at this distance from his lord.</summary>
    public LordGuardMonsterInfo? GetLordGuardMonsterInfo(int lordNpcId, int posOffsetX, int posOffsetY) =>
        GetLordMonsterInfo(lordNpcId)?.LordGuardMonsters.GetValueOrDefault($"{posOffsetX}_{posOffsetY}");
}
