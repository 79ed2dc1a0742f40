namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the robots in the showdown arena: opponents that the game provides.</summary>
[Table("ArenaRob.txt")]
public sealed class ArenaRobInfoList
{
    public Dictionary<int, ArenaRobInfo> _List;
}

/// <summary>A robot: an opponent in the showdown that the game provides.</summary>
public sealed class ArenaRobInfo
{
    [RowId] public int Id;
    /// <summary>The robot's arena points.</summary>
    public int Grade;
    /// <summary>The robot's power compared to other robots. In battles and in the ranking, the power also depends on the player's.</summary>
    public int Combat;
    /// <summary>Id of the portrait.</summary>
    public int Avatar;
    public int Lv;
    [TextId] public int NameId;
    public List<ArenaRobHeroInfo> HeroList;
}

/// <summary>A hero of a robot.</summary>
public sealed class ArenaRobHeroInfo
{
    [RowOf(typeof(HeroInfoList))] public int HeroId;
    /// <summary>Not used: the hero's level depends on the player's power.</summary>
    [Unread] public short HeroLevel;
    /// <summary>Not used: the number of stars depends on the player's power.</summary>
    [Unread] public short HeroStar;
    /// <summary>Number of the hero's place in the formation, starting at 1.</summary>
    public short CellId;
}
