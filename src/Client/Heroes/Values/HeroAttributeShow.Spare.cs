namespace Vantor.UI.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class HeroAttributeShow
{
    /// <summary>By quality, from 0 on.</summary>
    private static readonly string[] QualityColor = ["#b1b1b1", "#22cf2a", "#20a3e7", "#c328f0", "#ff9211", "#f44010"];

    /// <summary>How many values a hero has.</summary>
    public static int GetHeroAttributeSize() => HeroAttributes.Length;

    /// <summary>Black for a quality that isn't known.</summary>
    public static Color GetQuiltyColor(HeroInfo hero) =>
        UITools.GetInstance().CreateColorByHex(QualityColor.ElementAtOrDefault(hero.aHeroBaseInfo.Quality) ?? "#000000");

    /// <summary>"+5%" becomes "5".</summary>
    public static string FormateValue(string value)
    {
        value = value.EndsWith('%') ? value[..^1] : value;
        return value.StartsWith('+') ? value[1..] : value;
    }
}
