namespace Vantor.Data.Scheme.Info;

/// <summary>The grounds on which battles take place: which buildings and characters stand where.</summary>
[Table("Dungeon.txt")]
public sealed class DungeonInfoList
{
    public Dictionary<int, DungeonInfo> _List = [];
}

public sealed class DungeonInfo
{
    [RowId] public int Id;
    public string Name;
    /// <summary>Difficulty in percent: the power that players read is multiplied with it. 0 is 100.</summary>
    public float Coefficient;
    public long LimitTime;
    public int RuneEffectID;
    public int HaloID;
    public int bHaloID;
    public int Skin;
    public int ExCamHeight;
    public int AllHeroMapLv;
    public int AllHeroArg;
    public List<DungeonBuildingInfo> DungeonBuildingInfoList = [];

    /// <summary>Makes this a copy of <paramref name="origin"/>. Both then share the same buildings.</summary>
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

/// <summary>What stands on a cell of a dungeon's ground. Its members follow those of the derived record in the file.</summary>
public class DungeonBaseInfo
{
    public int Id;
    /// <summary>1 building plot, 2 character plot, 3 character, 4 soldier.</summary>
    public int Type;
    /// <summary>A cell of the grid.</summary>
    public int PosX;
    public int PosY;
    /// <summary>1 for the core.</summary>
    public int Core;
    public int Skin;
}

/// <summary>A building in a dungeon, with its soldier and those who stand in it.</summary>
public sealed class DungeonBuildingInfo : DungeonBaseInfo
{
    [RowOf(typeof(BuildingInfoList))] public int BuildingID;
    public string BuildingName;
    public int BuildingLevel;
    public int e_PlotSize;
    public int e_PlanMode;
    /// <summary>Null when there is none any more.</summary>
    [AbsentIsEmpty] public DungeonCharacterInfo? soldier = new();
    public List<DungeonCharacterInfo> characters = [];
}

/// <summary>A hero, soldier or monster in a dungeon.</summary>
public sealed class DungeonCharacterInfo : DungeonBaseInfo
{
    [RowOf(typeof(HeroInfoList))] public int CharacterID;
    public int CharacterLevel = 1;
    public int Star = 1;
    public int BreakLv;
    public int HeroMapLv;
    public int RuneID;
    public int RuneLV;
}
