using Vantor.Sys.Hero;

namespace Vantor.Sys.Solider;

/// <summary>The player's soldiers. So far there are none.</summary>
public sealed class SoliderSys : Sys_Singleton<SoliderSys>
{
    public List<HeroData> GetSoliderList() => [];
}
