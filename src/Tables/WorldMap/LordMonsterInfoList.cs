namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the lords, which are the bosses of the world map, and of the guards around them.</summary>
[Table("LordMonster.txt")]
public sealed class LordMonsterInfoList
{
    public Dictionary<int, LordMonsterInfo> _List;
}

public sealed class LordMonsterInfo
{
    [RowId] public int LordId;
    [RowOf(typeof(HeroInfoList))] public int BossId;
    public int BossHp;
    public int BossTime;
    public string Monsters;
    /// <summary>Keyed by the guard's offset from the lord, for example "-1_2".</summary>
    public Dictionary<string, LordGuardMonsterInfo> LordGuardMonsters;
}

public sealed class LordGuardMonsterInfo
{
    [RowOf(typeof(NPCInfoList))] public int Id;
    public int OffsetX;
    public int OffsetY;
    [RowOf(typeof(BuffInfoList))] public int BuffId;
}
