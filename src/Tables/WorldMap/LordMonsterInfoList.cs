namespace Vantor.Data.Scheme.Info;

/// <summary>World bosses and the guards around them.</summary>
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
    /// <summary>By the offset from the lord, as in "-1_2".</summary>
    public Dictionary<string, LordGuardMonsterInfo> LordGuardMonsters;
}

public sealed class LordGuardMonsterInfo
{
    [RowOf(typeof(NPCInfoList))] public int Id;
    public int OffsetX;
    public int OffsetY;
    [RowOf(typeof(BuffInfoList))] public int BuffId;
}
