namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the lords, which are the bosses of the world map, and of the guards around them.</summary>
[Table("LordMonster.txt")]
public sealed class LordMonsterInfoList
{
    public Dictionary<int, LordMonsterInfo> _List;
}

/// <summary>A lord and its guards.</summary>
public sealed class LordMonsterInfo
{
    /// <summary>The lord's id in <see cref="NPCInfoList"/>.</summary>
    [RowId] public int LordId;
    /// <summary>Id of the hero who is the lord in battles.</summary>
    [RowOf(typeof(HeroInfoList))] public int BossId;
    /// <summary>Full health of the lord.</summary>
    public int BossHp;
    /// <summary>Average number of seconds for which the lord stays on the map.</summary>
    public int BossTime;
    [Unread] public string Monsters;
    /// <summary>Keyed by the guard's offset from the lord, for example "-1_2".</summary>
    public Dictionary<string, LordGuardMonsterInfo> LordGuardMonsters;
}

/// <summary>A guard of a lord.</summary>
public sealed class LordGuardMonsterInfo
{
    [RowOf(typeof(NPCInfoList))] public int Id;
    /// <summary>Horizontal distance from the lord, in cells.</summary>
    public int OffsetX;
    /// <summary>Vertical distance from the lord, in cells.</summary>
    public int OffsetY;
    /// <summary>Id of a buff that the lord gets when the guard is defeated. The buff makes the lord stronger.</summary>
    [RowOf(typeof(BuffInfoList))] public int BuffId;
}
