using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Arena.Peak;

/// <summary>The steps within a class, with their rewards.</summary>
public sealed class DuanRewardPanel_RewardTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Peak.Prefab.DuanRewardPanel_RewardTip_prefab;

    internal void CreateSubItem(ArenaClass info)
    {
        var place = Controls.Get("GO_RewardTip").Transform;
        var template = ABResourcesFolder.GetInstance().UI.Arena.DuanReward.Prefab.DuanRewardPanel_DuanSubItem_prefab.LoadTemplate();
        for (var step = 0; step < info.Steps.Count; step++)
        {
            var row = step < place.ChildCount ? place.Child(step).Owner : SceneObject.Instantiate(template, place);
            row.GetOrAddComponent<DuanRewardPanel_DuanSubItem>().InitDuanSubItem(info, step);
        }
    }
}
