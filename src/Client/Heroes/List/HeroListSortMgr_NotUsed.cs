using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>Lists the player's heroes that don't guard a building.</summary>
public sealed class HeroListSortMgr_NotUsed : HeroListSortMgr_Owned
{
    protected override bool IsListed(HeroData hero) => hero.BaseId <= 0;
}
