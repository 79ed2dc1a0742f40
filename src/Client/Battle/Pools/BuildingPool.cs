using Vantor.Game.Building;
using Vantor.Game.GameResources;

namespace Vantor.Battle.Pools;

/// <summary>A pool of models of a building of one level, which can be animated.</summary>
public sealed class BuildingPool(int tblID, int skinID, int level, Transform? hierarchyParent)
    : ActorPool($"BPool:{tblID}|{skinID}_{level}", tblID, level, skinID, E_Entity.Build, hierarchyParent,
        ResourcesMgr.GetInstance().GetBuildingAssetInfo(tblID, Math.Max(level - 1, 0), 0)) // 0: the usual model
{
    /// <summary>The animations of buildings whose model has none of its own.</summary>
    private static readonly AssetInfo _motion = new("models.vantor_ab", "siege.controller");

    protected override void PrepareModel(SceneObject model)
    {
        BuildingController.ShowSteps(model, tblID, Math.Max(level - 1, 0)); // the look of this level; models count levels from 0
        var animator = model.GetOrAddComponent<Animator>();
        if (animator.Controller == null)
        {
            animator.Controller = ResourcesManager.Instance.Load(_motion) as AnimatorController;
        }
    }
}
