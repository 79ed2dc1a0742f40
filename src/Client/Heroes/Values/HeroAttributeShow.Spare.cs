namespace Vantor.UI.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class HeroAttributeShow
{
    /// <summary>Colours by quality, from 0.</summary>
    private static readonly string[] QualityColor = ["#b1b1b1", "#22cf2a", "#20a3e7", "#c328f0", "#ff9211", "#f44010"];

    /// <summary>Returns the number of kinds of hero values.</summary>
    public static int GetHeroAttributeSize() => HeroAttributes.Length;

    /// <summary>Returns the colour of a hero's quality; black if the quality is unknown.</summary>
    public static Color GetQuiltyColor(HeroInfo hero) =>
        UITools.GetInstance().CreateColorByHex(QualityColor.ElementAtOrDefault(hero.aHeroBaseInfo.Quality) ?? "#000000");

    /// <summary>Removes the sign and the unit: "+5%" becomes "5".</summary>
    public static string FormateValue(string value)
    {
        value = value.EndsWith('%') ? value[..^1] : value;
        return value.StartsWith('+') ? value[1..] : value;
    }
}
