using System.Globalization;
using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>Creates the lines that describe a building, in the form "label:value:icon". The icon is a number, -1 for none.</summary>
internal sealed class AttributeLines
{
    /// <summary>The lines by index, from 0 on.</summary>
    private readonly Dictionary<int, string> _lines = [];

    // The building's values at its level, and at the next one; null to show no gain.
    private readonly BuildingLevelInfo _row;
    private readonly BuildingLevelInfo? _next;

    private AttributeLines(BuildingLevelInfo row, BuildingLevelInfo? next)
    {
        _row = row;
        _next = next;
    }

    private static string GainColor => "#B8F05A";

    /// <summary>Returns the lines for a building, by index from 0 on.</summary>
    /// <param name="infoType">
    /// Determines the lines: 1 is the core, 2 and 3 produce gold and crystals, 4 and 5 store them. 6 strengthens its garrison, 7 and 8 attack, 9 has
    /// a range. 10 is for all other buildings, which have lines only if <paramref name="next"/> is null.
    /// </param>
    public static Dictionary<int, string> Of(int infoType, BuildingInfo info, BuildingInfo? next = null)
    {
        var lines = new AttributeLines(info.aBuildingLevelInfo, next?.aBuildingLevelInfo);
        lines.Add(infoType, info.aBuildingBaseInfo.Id);
        return lines._lines;
    }

    /// <summary>Returns the three parts of a line such as "label:value:icon". Only the label can contain colons.</summary>
    public static (string Label, string Value, string Icon) Split(string line)
    {
        var parts = line.Split(':');
        return (string.Join(':', parts[..^2]), parts[^2], parts[^1]);
    }

    /// <summary>Returns the name of the building's kind of damage; empty if it is unknown.</summary>
    public static string DamageType(BuildingLevelInfo row) => TextIfAny(row.DamageType switch
    {
        0 => 6023, // physical
        1 => 6020, // magic
        2 => 6024, // pure
        _ => 0,
    });

    /// <summary>Returns whom the building attacks; empty if this is unknown.</summary>
    public static string Target(BuildingLevelInfo row) => TextIfAny(row.AtackTarget switch
    {
        0 => 6027, // ground and air
        1 => 6025, // ground
        2 => 6026, // air
        _ => 0,
    });

    /// <summary>Returns the gain in green, such as "+200".</summary>
    public static string FormatGainValue(int Next, int Current) => $"+<color={GainColor}>{Next - Current}</color>";

    /// <summary>Adds all lines for a type of building. The types are those of <see cref="Of"/>.</summary>
    private void Add(int infoType, int buildingId)
    {
        var isSummary = _next == null; // shows only the present level
        switch (infoType)
        {
            case 1: // the core
                AddHealthAndArmour();
                AddStorageCapacities();
                break;
            case 2: // produces gold
                AddHealthAndArmour();
                AddValue(
                    isSummary ? BuildingTexts.GoldStorageWithoutGain : BuildingTexts.GoldStorage, static row => row.InNum,
                    icon: BuildingTexts.GoldStorage);
                AddValue(BuildingTexts.OutputPerHour, static row => row.ProductivityHour, icon: -1);
                break;
            case 3: // produces crystals
                AddHealthAndArmour();
                AddValue(
                    isSummary ? BuildingTexts.CrystalStorageWithoutGain : BuildingTexts.CrystalStorage, static row => row.InNum,
                    icon: BuildingTexts.CrystalStorage);
                AddValue(BuildingTexts.OutputPerHour, static row => row.ProductivityHour, icon: -1);
                break;
            case 4: // stores gold
                AddHealthAndArmour();
                AddValue(BuildingTexts.GoldStorage, static row => row.InNum, BuildingTexts.GoldStorage);
                break;
            case 5: // stores crystals
                AddHealthAndArmour();
                AddValue(BuildingTexts.CrystalStorage, static row => row.InNum, BuildingTexts.CrystalStorage);
                break;
            case 6: // strengthens its garrison
                AddHealthAndArmour();
                if (buildingId != Construction.HeroCamp) // hero camps don't strengthen their hero
                {
                    AddPercentage(BuildingTexts.GarrisonAttack, static row => row.DefAtack);
                    AddPercentage(BuildingTexts.GarrisonHealth, static row => row.DefHp);
                }
                break;
            case 7 or 8: // attacks
                AddAttackArmourAndHealth();
                AddText(BuildingTexts.DamageType, DamageType(_row));
                AddText(BuildingTexts.Targets, Target(_row));
                if (_row.CoolDown > 0)
                {
                    AddText(BuildingTexts.Cooldown, Math.Round((double)_row.CoolDown, 2).ToString(CultureInfo.InvariantCulture));
                }
                if (_row.MinCastDistance != 0 || _row.MaxCastDistance > 0)
                {
                    AddRange();
                }
                break;
            case 9: // has a range
                AddHealthAndArmour();
                AddRange();
                break;
            case 10 when isSummary: // the other buildings; for their next level, no lines are shown
                AddAttackArmourAndHealth();
                AddValue(BuildingTexts.AttackLabelledPower, static row => row.Atk, icon: -1); // the attack again, with another label
                AddText(BuildingTexts.Targets, Target(_row));
                AddRange();
                break;
        }
    }

    private void AddHealthAndArmour()
    {
        AddValue(BuildingTexts.Health, static row => row.Hp, BuildingTexts.Health);
        AddValue(BuildingTexts.Armour, static row => row.Armor, BuildingTexts.Armour);
    }

    private void AddAttackArmourAndHealth()
    {
        AddValue(BuildingTexts.Attack, static row => row.Atk, BuildingTexts.Power); // shown with the icon of the power
        AddValue(BuildingTexts.Armour, static row => row.Armor, BuildingTexts.Armour);
        AddValue(BuildingTexts.Health, static row => row.Hp, BuildingTexts.Health);
    }

    private void AddStorageCapacities()
    {
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        AddValue(BuildingTexts.GoldStorage, row => table.GetCoreCrystalInfo(row.LevelId)?.GoldNum ?? 0, BuildingTexts.GoldStorage);
        AddValue(BuildingTexts.CrystalStorage, row => table.GetCoreCrystalInfo(row.LevelId)?.CrystalNum ?? 0, BuildingTexts.CrystalStorage);
    }

    /// <summary>Adds a line with a number, and with its gain if there is a next level.</summary>
    /// <param name="label">Number of the text that names the value.</param>
    /// <param name="icon">Number of the icon; -1 for none. Most icons have the same number as a text in <see cref="BuildingTexts"/>.</param>
    private void AddValue(int label, Func<BuildingLevelInfo, int> value, int icon)
    {
        var current = value(_row);
        Add($"{TextIfAny(label)}:{current}{(_next == null ? "" : FormatGainValue(value(_next), current))}:{icon}");
    }

    /// <summary>Adds a line with a percentage, unless it is 0. The table's value is in ten-thousandths.</summary>
    private void AddPercentage(int label, Func<BuildingLevelInfo, int> value)
    {
        var current = value(_row);
        if (current > 0)
        {
            var gain = _next == null ? "" : $"+<color={GainColor}>{(value(_next) - current) / 100f}%</color>";
            Add($"{TextIfAny(label)}:{current / 100f}%{gain}:-1");
        }
    }

    private void AddRange() =>
        AddText(BuildingTexts.Range, _row.MinCastDistance != 0 ? $"{_row.MinCastDistance} ~ {_row.MaxCastDistance}" : _row.MaxCastDistance.ToString());

    private void AddText(int label, string value)
    {
        if (value != "")
        {
            Add($"{TextIfAny(label)}:{value}:-1");
        }
    }

    private void Add(string line) => _lines.Add(_lines.Count, line);
}
