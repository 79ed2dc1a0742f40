namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the simulated opponents in the showdown arena.</summary>
[Table("ArenaRob.txt")]
public sealed class ArenaRobInfoList
{
    public Dictionary<int, ArenaRobInfo> _List;
}

/// <summary>An opponent that the game itself provides for the showdown, also called a robot.</summary>
public sealed class ArenaRobInfo
{
    [RowId] public int Id;
    /// <summary>The opponent's arena points.</summary>
    public int Grade;
    /// <summary>The opponent's power in the ranking. In a battle, the power depends on the player's.</summary>
    public int Combat;
    /// <summary>Id of the portrait.</summary>
    public int Avatar;
    public int Lv;
    [TextId] public int NameId;
    public List<ArenaRobHeroInfo> HeroList;
}

/// <summary>A hero of an opponent that the game itself provides.</summary>
public sealed class ArenaRobHeroInfo
{
    [RowOf(typeof(HeroInfoList))] public int HeroId;
    /// <summary>Not used: the hero's level depends on the player's power.</summary>
    public short HeroLevel;
    /// <summary>Not used: the number of stars depends on the player's power.</summary>
    public short HeroStar;
    /// <summary>Number of the hero's place in the formation, starting at 1.</summary>
    public short CellId;
}
