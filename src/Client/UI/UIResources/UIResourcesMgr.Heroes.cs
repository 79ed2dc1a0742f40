using static Vantor.UI.UIResources.UIResourceType;

namespace Vantor.UI.UIResources;

/// <content>The part for the icons of heroes, such as their portraits, qualities and races.</content>
public sealed partial class UIResourcesMgr
{
    /// <summary>The hero whose small picture stands for heroes without one.</summary>
    private const int _unknownHeroId = 1606;
    private const int _starsPerGroup = 5;

    /// <summary>The portrait for messages and gifts that don't come from a player.</summary>
    private const string _systemFace = "H99999s";

    /// <summary>Number of the picture for <see cref="_systemFace"/>.</summary>
    private const int _systemPicture = 99999;

    public Sprite? GetHeroIcon_Large(int hero) => GetHero(_HeroIcon, hero, "");

    public Sprite? GetHeroIcon_Middle(int hero) => GetHero(_mHeroIcon, hero, "m");

    public Sprite? GetHeroIcon_Small(int hero)
    {
        var found = GetHero(_HeroIcon, hero, "s");
        return found != null ? found : GetHero(_HeroIcon, _unknownHeroId, "s");
    }

    /// <summary>Returns a player's portrait, or the one for messages and gifts that don't come from a player.</summary>
    public Sprite? GetPlayerHeadIcon(string? face) =>
        GetHeroIcon_Small(face == _systemFace ? _systemPicture : SchemeMgr.singleton.GetProfileInfoMgr().GetProfileIconId(face));

    /// <summary>Returns a background whose colour shows the quality of a hero or an item.</summary>
    public Sprite? GetHeroQuality(int quality, QualityItemType type) => Get(_HeroQualityIcon, $"q{quality}{SuffixOf(type)}.png", "q1.png");

    /// <summary>Returns the icon for one of a hero's values, such as health.</summary>
    /// <param name="attribute">Number of the value in <see cref="Vantor.UI.Hero.HeroAttributeShow"/>, such as 2 for health.</param>
    public Sprite? GetHeroAttributeIcon(int attribute) => Get(_HeroAttributeIcon, $"a{attribute}.png");

    public Sprite? GetHeroRaceIcon(int race) => Get(_HeroRaceIcon, $"R{race}.png", "R1.png");

    /// <summary>Returns the icon of a race on a tab.</summary>
    public Sprite? GetHeroRaceMemuIcon(int race, bool isSelected) => Get(_HeroRaceTab, isSelected ? $"Rm{race}s.png" : $"Rm{race}.png", "Rm1.png");

    /// <summary>Returns an icon for the bonus that a team gets for the races of its heroes.</summary>
    /// <param name="icon">Number of the icon, from <see cref="RaceRelationshipLevelInfo"/>.</param>
    public Sprite? GetHeroRaceRelationIcon(int icon, bool isEnabled) =>
        Get(_HeroRaceRelationIcon, isEnabled ? $"r{icon}.png" : $"r{icon}s.png", "r1s.png");

    /// <summary>Returns the picture for a group of five stars: the first for 1 to 5 stars, the second for 6 to 10, and so on.</summary>
    public Sprite? GetHeroStarIcon(int star) => Get(_HeroStarIcon, $"sb{((star - 1) / _starsPerGroup) + 1}.png");

    /// <summary>Returns the picture for the number of stars within their group of five, see <see cref="GetHeroStarIcon"/>.</summary>
    public Sprite? GetHeroStarNumIcon(int star) => Get(_HeroStarIcon, $"ss{((star - 1) % _starsPerGroup) + 1}.png");

    /// <summary>Returns the icon of a hero's role in a battle.</summary>
    public Sprite? GetHeroPosPosIcon(int role) => Get(_HeroPosIcon, $"P{role}.png", "P1.png");

    private static string SuffixOf(QualityItemType type) => type switch
    {
        QualityItemType.Small => "s",
        QualityItemType.Block => "b",
        QualityItemType.Title => "t",
        _ => "",
    };

    /// <summary>Returns the picture of a hero. If there is none, uses the picture of the hero from whom this hero was copied.</summary>
    private Sprite? GetHero(UIResourceType type, int hero, string suffix)
    {
        var heroes = SchemeMgr.singleton.GetHeroInfoMgr();
        var tried = new HashSet<int>();
        while (hero != 0 && tried.Add(hero))
        {
            var real = heroes.GetRealHeroId(hero); // 0 unless the hero is a guest, who stays for a limited time
            hero = real == 0 ? hero : real;
            var found = Get(type, $"H{hero}{suffix}.png");
            if (found != null)
            {
                return found;
            }
            hero = heroes.GetHeroBaseInfo(hero)?.CopyId ?? 0;
        }
        return null;
    }
}
