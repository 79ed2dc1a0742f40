using Vantor.Sys.Building;

namespace Vantor.UI.Build.Info;

/// <content>
/// The part about a building's values. The core's health includes a share of the health of all buildings that cards unlock. The health of hero camps,
/// watchtowers and shrines includes a share of the core's health.
/// </content>
public sealed partial class BuildingInfoPanel
{
    /// <summary>Shares in the tables are in ten-thousandths.</summary>
    private const float _hundredPercent = 10_000;
    private const int _perHourText = 677018;
    private const int _capacityText = 677019;
    private const int _goldStorageIcon = 6013;
    private const int _crystalStorageIcon = 6014;

    /// <summary>The lines to show, in the form "label:value:icon".</summary>
    private readonly List<string> infoTypeTxtList = [];

    /// <summary>Prepares the lines for a building.</summary>
    public void InitBuildingAttribute(BuildingInfo info)
    {
        var row = info.aBuildingLevelInfo;
        infoTypeTxtList.Clear();
        if (row.ComPow > 0)
        {
            infoTypeTxtList.Add($"<color=#ffd05e>{Text(BuildingTexts.Power)}</color>:<color=#ffd05e>{row.ComPow}</color>:{BuildingTexts.Power}");
        }
        if (row.Atk > 0)
        {
            Add(BuildingTexts.Attack, row.Atk, BuildingTexts.Attack);
        }
        Add(BuildingTexts.Health, BuildingKind.Of(info.aBuildingBaseInfo).IsUnlockedByCard ? row.Hp : (int)MathF.Round(CountBuildingHP(info)), BuildingTexts.Health);
        if (row.Armor >= 1)
        {
            Add(BuildingTexts.Armour, row.Armor, BuildingTexts.Armour);
        }
        if (ResourceIconOf(info.aBuildingBaseInfo) is var icon && icon > 0)
        {
            if (row.ProductivityHour > 0)
            {
                Add(_perHourText, row.ProductivityHour, icon);
            }
            Add(_capacityText, row.InNum, icon);
        }

        void Add(int label, int value, int valueIcon) => infoTypeTxtList.Add($"{Text(label)}:{value}:{valueIcon}");
    }

    /// <summary>Shows the prepared lines.</summary>
    public void ShowBuildingAttribute()
    {
        var rows = Controls.Get("GO_Attributes").DestroyAllChildNow();
        foreach (var line in infoTypeTxtList)
        {
            var cell = Cells.Add(rows, ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.BuildingInfo_AttributeItem_prefab);
            cell.Owner.AddComponent<BuildingInfo_AttributeItem>().ShowInfo(line);
        }
    }

    /// <summary>Returns the icon number of the resource that a building produces or stores; 0 for most buildings.</summary>
    private static int ResourceIconOf(BuildingBaseInfo building) => building.InfoType switch
    {
        2 or 4 => _goldStorageIcon, // gold mine, gold vault
        3 or 5 => _crystalStorageIcon, // crystal well, crystal vault
        _ => 0,
    };

    /// <summary>
    /// Returns the core's health, which includes a share of the health of buildings that cards unlock. In battles, the core can have more health, because
    /// hero camps, watchtowers and shrines count there, too.
    /// </summary>
    public static float CountCoreHP()
    {
        var buildings = BuildingSys.GetInstance();
        if (buildings.GetCenterBuildingData() is not { } core || Table.GetBuildingInfo(core.BuildingId, core.Level)?.aBuildingLevelInfo is not { } coreRow)
        {
            return 0;
        }
        var others = 0;
        foreach (var building in buildings.GetCityBuildingInfoList())
        {
            var level = buildings.GetBuildingCardLevel(building.BuildingId);
            if (buildings.GetBuildingData(building.BuildingId, level) != null && buildings.GetBuildingCount(building.BuildingId) == 1 &&
                Table.GetBuildingInfo(building.BuildingId, level) is { } info && BuildingKind.Of(info.aBuildingBaseInfo).IsUnlockedByCard)
            {
                others += info.aBuildingLevelInfo.Hp;
            }
        }
        return (coreRow.CoreCoefficient1 / _hundredPercent * others) + coreRow.Hp;
    }

    /// <summary>Returns the health of the core, or of a hero camp, watchtower or shrine: its own health, and a share of the core's.</summary>
    public static float CountBuildingHP(BuildingInfo info)
    {
        var id = info.aBuildingBaseInfo.Id;
        var core = CountCoreHP();
        if (BuildingKind.Of(info.aBuildingBaseInfo).IsCore)
        {
            Log.Info($"BuildingId:{id}, ~CoreHP:{core}");
            return core;
        }
        var health = (core * (info.aBuildingLevelInfo.CoreCoefficient1 / _hundredPercent)) + info.aBuildingLevelInfo.Hp;
        Log.Info($"BuildingId:{id}, ~CoreHP:{core}, ~HP:{health}");
        return health;
    }
}
