using Vantor.Game.GameResources;

namespace Vantor.Battle.Pools;

/// <summary>Figures of a hero, a soldier or someone summoned.</summary>
public sealed class HeroPool(int tblID, int skinID, Transform? hierarchyParent)
    : ActorPool($"HPool:{tblID}", tblID, 0, skinID, E_Entity.Hero, hierarchyParent, ResourcesMgr.GetInstance().GetHeroAssetInfo(tblID));
