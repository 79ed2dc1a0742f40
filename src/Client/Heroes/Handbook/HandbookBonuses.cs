using System.Globalization;

namespace Vantor.UI.Role;

/// <summary>Shows what the handbook gives to heroes, in the rows of a skin.</summary>
internal static class HandbookBonuses
{
    private const int _gemGiftText = 695018;

    private const float _tenThousandthsPerPercent = 100;

    /// <summary>Shows what a level of the handbook gives to all heroes, in the rows AllMapAttr1 to 6.</summary>
    public static void Show(ControlIndex skin, AllHeroMapInfo level)
    {
        ReadOnlySpan<(int Amount, int Share)> values = [(level.Hp, level.HpPer), (level.Atk, level.AtkPer), (level.Armor, level.ArmorPer)];
        for (var i = 0; i < values.Length; i++)
        {
            Show(skin.Get($"AllMapAttr{(2 * i) + 1}"), values[i].Amount, "");
            Show(skin.Get($"AllMapAttr{(2 * i) + 2}"), values[i].Share / _tenThousandthsPerPercent, "%");
        }
    }

    /// <summary>Shows the bonuses from the heroes' pages in the handbook, in the rows AllMapAttr1 to 8. Returns the number of visible rows.</summary>
    public static int Show(ControlIndex skin, HeroMapLevelInfo pages)
    {
        var ItemCount = 0; // the number of visible rows
        ReadOnlySpan<int> values = [pages.Hp, pages.Atk, pages.Armor, pages.Crit, pages.Move, pages.Cooldown, pages.Hit, pages.Dodge];
        for (var i = 0; i < values.Length; i++)
        {
            Show(skin.Get($"AllMapAttr{i + 1}"), values[i], "");
            ItemCount += values[i] > 0 ? 1 : 0;
        }
        return ItemCount;
    }

    /// <summary>Shows the gems that come with a level. Hides the label if there are none.</summary>
    public static void ShowGems(Label text, AllHeroMapInfo level)
    {
        // A negative item id stands for a resource.
        var gems = (level.Items ?? []).Where(static item => item.ItemId == -(int)ResourceType.RT_Gem).Sum(static item => item.Num);
        text.Text = Text(_gemGiftText, gems.ToString());
        text.Owner.SetActive(gems > 0);
    }

    private static void Show(SceneObject row, float value, string unit)
    {
        row.SetActive(value > 0);
        row.Controls().Get<Label>("Text_Value").Text = $"+{value.ToString(CultureInfo.InvariantCulture)}{unit}";
    }
}
