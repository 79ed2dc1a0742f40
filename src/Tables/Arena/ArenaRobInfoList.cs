namespace Vantor.Data.Scheme.Info;

/// <summary>Made-up opponents of the showdown arena.</summary>
[Table("ArenaRob.txt")]
public sealed class ArenaRobInfoList
{
    public Dictionary<int, ArenaRobInfo> _List;
}

public sealed class ArenaRobInfo
{
    [RowId] public int Id;
    /// <summary>Shown as its points.</summary>
    public int Grade;
    public int Combat;
    /// <summary>The head portrait.</summary>
    public int Avatar;
    public int Lv;
    [TextId] public int NameId;
    public List<ArenaRobHeroInfo> HeroList;
}

public sealed class ArenaRobHeroInfo
{
    [RowOf(typeof(HeroInfoList))] public int HeroId;
    public short HeroLevel;
    public short HeroStar;
    public short CellId;
}
