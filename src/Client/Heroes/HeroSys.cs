namespace Vantor.Sys.Hero;

/// <summary>The player's heroes. So far there are none.</summary>
public sealed class HeroSys : Sys_Singleton<HeroSys>
{
    private readonly List<HeroData> _HeroList = [];

    public List<HeroData> GetHeroList() => _HeroList;
}
