using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>Lists the heroes that the player isn't using: those that don't guard a building.</summary>
public sealed class HeroListSortMgr_NotUsed : HeroListSortMgr_Owned
{
    protected override bool IsListed(HeroData hero) => hero.BaseId <= 0;
}
