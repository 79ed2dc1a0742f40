using System.Globalization;

namespace Vantor.UI.Role;

/// <summary>Names what a rune gives.</summary>
internal static class RuneGains
{
    private const float _aPercent = 100;

    /// <summary>With the number of the value's icon.</summary>
    public static (int Icon, string Text) Of(HeroRuneInfo rune)
    {
        (int Icon, int Name, int Plain, int Share)[] values = [(2, 20007, rune.Hp, rune.HpPer), (3, 20008, rune.Atk, rune.AtkPer), (4, 6040, rune.Armor, rune.ArmorPer)];
        var gains = values.Where(static value => value.Plain > 0 || value.Share > 0).ToList();
        return gains.Count == 0 ? (0, "") : (gains[0].Icon, string.Join("  ", gains.Select(static value =>
            string.Create(CultureInfo.InvariantCulture, $"{Text(value.Name)} +{value.Plain:N0}, +{value.Share / _aPercent}%"))));
    }

    /// <summary>The stone, as a picture.</summary>
    public static Sprite? PictureOf(HeroRuneInfo rune) => UIResourcesMgr_Base.GetIconFromPath("UI/Share/Icon/HeroRune/Description/", $"{rune.Icon}.png", "1.png");
}
