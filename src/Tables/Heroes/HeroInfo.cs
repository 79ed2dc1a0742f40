namespace Vantor.Data.Scheme.Info;

/// <summary>The data of a hero together with its values at one star.</summary>
public sealed class HeroInfo
{
    public HeroBaseInfo aHeroBaseInfo;
    public HeroStarInfo aHeroStarInfo;
}
