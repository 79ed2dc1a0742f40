using Vantor.Battle.Define;
using Vantor.Game.GameResources;

namespace Vantor.Battle.Pools;

/// <summary>Models of a building of one level.</summary>
public sealed class BuildingPool(int tblID, int skinID, int level, Transform? hierarchyParent)
    : ActorPool($"BPool:{tblID}|{skinID}_{level}", tblID, level, skinID, E_Entity.Build, hierarchyParent,
        ResourcesMgr.GetInstance().GetBuildingAssetInfo(tblID, level - 1, 0));
