namespace Vantor.Data.Scheme.Info;

/// <summary>Table of dungeons: the islands on which battles take place, with everything that stands there.</summary>
[Table("Dungeon.txt")]
public sealed class DungeonInfoList
{
    public Dictionary<int, DungeonInfo> _List = [];
}

/// <summary>A dungeon: an island on which a battle takes place, with everything that stands there.</summary>
public sealed class DungeonInfo
{
    [RowId] public int Id;
    public string Name;
    /// <summary>Difficulty in percent. The power that players see is multiplied by it; 0 counts as 100.</summary>
    public float Coefficient;
    /// <summary>Time limit of the battle in milliseconds.</summary>
    public long LimitTime;
    /// <summary>Not used. Only the dungeon editor shows it.</summary>
    public int RuneEffectID;
    /// <summary>
    /// The level of the bonus that the defenders have because their heroes are of the same race, see <see cref="RaceRelationshipInfoList"/>; 0 for
    /// none.
    /// </summary>
    public int HaloID;
    /// <summary>The level of the bonus that the defenders have because some of their heroes are of the shadow race; 0 for none.</summary>
    public int bHaloID;
    /// <summary>Ground of the island, 1 to 7.</summary>
    public int Skin;
    /// <summary>Not used. Only the dungeon editor shows it.</summary>
    public int ExCamHeight;
    /// <summary>Not used. Only the dungeon editor shows it.</summary>
    public int AllHeroMapLv;
    /// <summary>Additional health and attack of all defending heroes and monsters, in ten-thousandths.</summary>
    public int AllHeroArg;
    public List<DungeonBuildingInfo> DungeonBuildingInfoList = [];

    /// <summary>Copies all values of <paramref name="origin"/> into this dungeon. Both then share the same building objects.</summary>
    public void CopyFrom(DungeonInfo origin)
    {
        Id = origin.Id;
        Name = origin.Name;
        Coefficient = origin.Coefficient;
        LimitTime = origin.LimitTime;
        RuneEffectID = origin.RuneEffectID;
        Skin = origin.Skin;
        HaloID = origin.HaloID;
        bHaloID = origin.bHaloID;
        ExCamHeight = origin.ExCamHeight;
        AllHeroArg = origin.AllHeroArg;
        AllHeroMapLv = origin.AllHeroMapLv;
        DungeonBuildingInfoList.Clear();
        DungeonBuildingInfoList.AddRange(origin.DungeonBuildingInfoList);
    }
}

/// <summary>Base record of everything that stands on the cells of a dungeon. Files store its members after those of the derived record.</summary>
public class DungeonBaseInfo
{
    /// <summary>Number of the entry within the dungeon.</summary>
    public int Id;
    /// <summary>What stands there: 1 a building, 3 a hero or monster, 4 a soldier. 2 isn't used.</summary>
    public int Type;
    /// <summary>Column on the grid, in cells.</summary>
    public int PosX;
    /// <summary>Row on the grid, in cells.</summary>
    public int PosY;
    /// <summary>1 if the attacker must defeat this to win: the core, and heroes or monsters that count as further cores.</summary>
    public int Core;
    /// <summary>Not used. Only the dungeon editor shows it.</summary>
    public int Skin;
}

/// <summary>A building in a dungeon, with its soldier and the heroes or monsters that stand in it.</summary>
public sealed class DungeonBuildingInfo : DungeonBaseInfo
{
    [RowOf(typeof(BuildingInfoList))] public int BuildingID;
    /// <summary>Name that the dungeon editor shows.</summary>
    public string BuildingName;
    public int BuildingLevel;
    [Unread] public int e_PlotSize;
    /// <summary>0 if the heroes in the building set out and attack, 1 if they stay and guard it.</summary>
    public int e_PlanMode;
    /// <summary>The building's soldier. Without one, this is null or a record whose CharacterID is 0.</summary>
    [AbsentIsEmpty] public DungeonCharacterInfo? soldier = new();
    public List<DungeonCharacterInfo> characters = [];
}

/// <summary>A hero, soldier or monster in a dungeon.</summary>
public sealed class DungeonCharacterInfo : DungeonBaseInfo
{
    /// <summary>Id in <see cref="HeroInfoList"/>, also for soldiers and monsters.</summary>
    [RowOf(typeof(HeroInfoList))] public int CharacterID;
    public int CharacterLevel = 1;
    public int Star = 1;
    /// <summary>The hero level of the last breakthrough, such as 20; 0 before the first one. See <see cref="HeroBreakLvInfoList"/>.</summary>
    public int BreakLv;
    /// <summary>Level of the hero's page in the handbook. A higher level makes the hero stronger.</summary>
    public int HeroMapLv;
    /// <summary>Id of the hero's rune; 0 for none. Each level of a rune has its own id.</summary>
    public int RuneID;
    public int RuneLV;
}
