using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>The player's heroes who guard nothing.</summary>
public sealed class HeroListSortMgr_NotUsed : HeroListSortMgr_Owned
{
    protected override bool IsListed(HeroData hero) => hero.BaseId <= 0;
}
