using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Showdown;

/// <summary>
/// The tip beside the reward box. Lists the rewards for each rank on the first day of a season. <see cref="DayRewardPanel"/> shows all days.
/// </summary>
public sealed class DailyRewardPanel : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.DailyRewardPanel_prefab;

    /// <param name="target">The object at which the tip points.</param>
    /// <param name="pivotX">0 if the tip extends to the right, 1 if it extends to the left.</param>
    /// <param name="pivotY">0 if the tip extends upwards, 1 if it extends downwards.</param>
    /// <param name="offsetX">Horizontal offset of the tip from the middle of the object; 1 is the width of the object.</param>
    public void SetTipPos(SceneObject target, float pivotX, float pivotY, float offsetX)
    {
        const float gap = 40;
        var (tip, element) = ((RectTransform)SkinObject.Transform, (RectTransform)target.Transform);
        tip.Pivot = new Vector2(pivotX, pivotY);
        tip.Position = element.TransformPoint(new Vector3(element.Rect.Center.X + (element.Rect.Size.X * offsetX), element.Rect.Center.Y + (element.Rect.Size.Y / 2) + gap, 0));
    }

    /// <param name="brackets">The brackets of ranks, such as 11 to 100. All ranks in a bracket get equal rewards.</param>
    /// <param name="ownIndex">Index of the player's bracket.</param>
    public void ShowReward(List<ArenaRankInfo> brackets, int ownIndex)
    {
        var content = Controls.Get<InfiniteScrollView3>("Content");
        content._OnItemShow += (row, index) => row.GetOrAddComponent<DailyRewardPanel_Item>().InitRewardItem(index, RankTexts.Of(brackets, index), ArenaRankRewards.RewardsOf(brackets[index], day: 0));
        content._OnGetItem += static (row, _) => row.GetComponent<DailyRewardPanel_Item>();
        content.Init(brackets.Count, ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.DailyRewardPanel_Item_prefab.LoadTemplate());
        content.SetSelectedItem(ownIndex);
        content.SetContentPosByItemId(ownIndex);
    }
}
