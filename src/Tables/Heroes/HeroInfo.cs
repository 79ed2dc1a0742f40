namespace Vantor.Data.Scheme.Info;

/// <summary>The data of a hero, and the values that the hero has with a certain number of stars.</summary>
public sealed class HeroInfo
{
    public HeroBaseInfo aHeroBaseInfo;
    public HeroStarInfo aHeroStarInfo;
}
