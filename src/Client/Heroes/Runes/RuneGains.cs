using System.Globalization;

namespace Vantor.UI.Role;

/// <summary>Texts about what runes give to heroes, and the runes' pictures.</summary>
internal static class RuneGains
{
    private const float _tenThousandthsPerPercent = 100;

    /// <summary>Returns what a rune gives, such as "Health +120, +3%".</summary>
    public static string Of(HeroRuneInfo rune)
    {
        // The text id of the name, the fixed gain, and the gain as a share in ten-thousandths.
        (int Name, int Fixed, int Share)[] values = [(20007, rune.Hp, rune.HpPer), (20008, rune.Atk, rune.AtkPer), (6040, rune.Armor, rune.ArmorPer)];
        return string.Join("  ", values.Where(static value => value.Fixed > 0 || value.Share > 0).Select(static value =>
            string.Create(CultureInfo.InvariantCulture, $"{Text(value.Name)} +{value.Fixed}, +{value.Share / _tenThousandthsPerPercent}%")));
    }

    /// <summary>Returns the picture of a rune.</summary>
    public static Sprite? PictureOf(HeroRuneInfo rune) => UIResourcesMgr_Base.GetIconFromPath("UI/Share/Icon/HeroRune/Description/", $"{rune.Icon}.png", DefaultAssetName: "1.png");
}
