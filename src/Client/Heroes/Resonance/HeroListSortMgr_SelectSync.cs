using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>Lists the player's heroes that can take a slot in the resonance crystal. The code calls the resonance "sync".</summary>
public sealed class HeroListSortMgr_SelectSync : HeroListSortMgr_Owned
{
    protected override bool IsListed(HeroData hero) => HeroSyncSys.GetInstance().CanSync(hero.HeroId);
}
