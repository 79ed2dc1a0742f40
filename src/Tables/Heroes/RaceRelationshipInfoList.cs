namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the buffs that a team gains from heroes of the same race.</summary>
[Table("RaceRelationship.txt")]
public sealed class RaceRelationshipInfoList
{
    /// <summary>Keyed by <see cref="RaceRelationshipInfo.Type"/>.</summary>
    public Dictionary<int, RaceRelationshipInfo> _List;
}

/// <summary>A bonus for the races of the heroes in a team, with its levels.</summary>
public sealed class RaceRelationshipInfo
{
    /// <summary>What the bonus depends on: 1 the most frequent races of the team, 2 its heroes of the shadow race.</summary>
    [RowId] public byte Type;
    public List<RaceRelationshipLevelInfo> LevelList;
}

/// <summary>A level of a race bonus: the heroes that it needs, and what it brings.</summary>
public sealed class RaceRelationshipLevelInfo
{
    public short Level;
    /// <summary>Text id: which heroes the level needs.</summary>
    [TextId] public int Desc1;
    /// <summary>Text id: whom the bonus helps.</summary>
    [TextId] public int Desc2;
    /// <summary>Text id: what the bonus brings.</summary>
    [TextId] public int Desc3;
    public int Icon;
    /// <summary>Number of heroes that the level needs: of the most frequent race or, if the type is 2, of the shadow race.</summary>
    public short RaceNum1;
    /// <summary>Number of heroes of the second most frequent race that the level needs; 0 for none.</summary>
    public short RaceNum2;
    [RowOf(typeof(BuffInfoList))] public int Buff1;
    /// <summary>A second buff that the level brings; 0 for none.</summary>
    [RowOf(typeof(BuffInfoList))] public int Buff2;
}
