using System.Globalization;

namespace Vantor.UI.Role;

/// <summary>Provides texts and pictures for runes.</summary>
internal static class RuneGains
{
    private const float _aPercent = 100;

    public static string Of(HeroRuneInfo rune)
    {
        (int Name, int Plain, int Share)[] values = [(20007, rune.Hp, rune.HpPer), (20008, rune.Atk, rune.AtkPer), (6040, rune.Armor, rune.ArmorPer)];
        return string.Join("  ", values.Where(static value => value.Plain > 0 || value.Share > 0).Select(static value =>
            string.Create(CultureInfo.InvariantCulture, $"{Text(value.Name)} +{value.Plain:N0}, +{value.Share / _aPercent}%")));
    }

    /// <summary>Returns the picture of the rune's stone.</summary>
    public static Sprite? PictureOf(HeroRuneInfo rune) => UIResourcesMgr_Base.GetIconFromPath("UI/Share/Icon/HeroRune/Description/", $"{rune.Icon}.png", "1.png");
}
