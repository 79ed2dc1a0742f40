using System.Globalization;

namespace Vantor.UI.Role;

/// <summary>What a level of the handbook gives all heroes, in the rows AllMapAttr1 to 6 of a skin.</summary>
internal static class BookGains
{
    private const int _withGems = 695018;
    private const float _aPercent = 100;

    public static void Show(ControlIndex skin, AllHeroMapInfo level)
    {
        ReadOnlySpan<(int Plain, int Share)> values = [(level.Hp, level.HpPer), (level.Atk, level.AtkPer), (level.Armor, level.ArmorPer)];
        for (var i = 0; i < values.Length; i++)
        {
            Show(skin.Get($"AllMapAttr{(2 * i) + 1}"), values[i].Plain, "");
            Show(skin.Get($"AllMapAttr{(2 * i) + 2}"), values[i].Share / _aPercent, "%");
        }
    }

    /// <summary>What pages give, in the rows AllMapAttr1 to 8.</summary>
    /// <returns>How many of them there are.</returns>
    public static int Show(ControlIndex skin, HeroMapLevelInfo pages)
    {
        var ItemCount = 0;
        ReadOnlySpan<int> values = [pages.Hp, pages.Atk, pages.Armor, pages.Crit, pages.Move, pages.Cooldown, pages.Hit, pages.Dodge];
        for (var i = 0; i < values.Length; i++)
        {
            Show(skin.Get($"AllMapAttr{i + 1}"), values[i], "");
            ItemCount += values[i] > 0 ? 1 : 0;
        }
        return ItemCount;
    }

    /// <summary>The gems that come with the level.</summary>
    public static void ShowGift(Label text, AllHeroMapInfo level)
    {
        var gems = (level.Items ?? []).Where(static item => item.ItemId == -(int)ResourceType.RT_Gem).Sum(static item => item.Num);
        text.Text = Text(_withGems, gems.ToString());
        text.Owner.SetActive(gems > 0);
    }

    private static void Show(SceneObject row, float value, string unit)
    {
        row.SetActive(value > 0);
        row.Controls().Get<Label>("Text_Value").Text = $"+{value.ToString(CultureInfo.InvariantCulture)}{unit}";
    }
}
