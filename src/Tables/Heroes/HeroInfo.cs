namespace Vantor.Data.Scheme.Info;

/// <summary>A hero at one of its stars, put together for whoever asks for both.</summary>
public sealed class HeroInfo
{
    public HeroBaseInfo aHeroBaseInfo;
    public HeroStarInfo aHeroStarInfo;
}
