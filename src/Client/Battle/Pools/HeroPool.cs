using Vantor.Game.GameResources;

namespace Vantor.Battle.Pools;

/// <summary>A pool of models of a hero, a soldier or a summoned entity.</summary>
public sealed class HeroPool(int tblID, int skinID, Transform? hierarchyParent)
    : ActorPool($"HPool:{tblID}", tblID, level: 0, skinID, E_Entity.Hero, hierarchyParent, ResourcesMgr.GetInstance().GetHeroAssetInfo(tblID));
