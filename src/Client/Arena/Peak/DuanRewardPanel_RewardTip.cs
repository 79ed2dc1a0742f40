using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Arena.Peak;

/// <summary>The tip with a tier's steps (such as "Silver 2") and their rewards.</summary>
public sealed class DuanRewardPanel_RewardTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Peak.Prefab.DuanRewardPanel_RewardTip_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but a click beside the tip doesn't reach what is behind it

    /// <summary>Shows a row for each step of a tier.</summary>
    internal void CreateSubItem(ArenaTier info) => CellRow.Show(
        Controls.Get("GO_RewardTip"), ABResourcesFolder.GetInstance().UI.Arena.DuanReward.Prefab.DuanRewardPanel_DuanSubItem_prefab, [.. Enumerable.Range(0, info.Steps.Count)],
        (DuanRewardPanel_DuanSubItem row, int step) => row.InitDuanSubItem(info, step));
}
