using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A cell that shows a tier, such as "Tier 3", the player's progress in it, and its rewards.</summary>
public sealed class GloryViewPanel_Item : SkinPart
{
    private ArenaTier _tier = null!;

    public void InitItem(int index)
    {
        var info = _tier = ArenaTiers.Get(index);
        var isPeak = info.Arena == EM_ARENA_TYPE.EArenaPeak;
        var prefabs = ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab;
        var points = ArenaSys.GetInstance().GetPoint(info.Arena);
        Controls.Get<Image>("Image_Duan").Sprite = info.Badge;
        // The names of these two controls are swapped.
        Controls.Get<Label>("Text_Index").Text = info.Name;
        Controls.Get<Label>("Text_Name").Text = Text(SharedTexts.Tier, (index + 1).ToString()); // such as "Tier 3"
        Controls.Get<Image>("Image_ProMax").FillAmount = info.GetRoundedProgress(ArenaSys.MaxPointsOf(info.Arena));
        Controls.Get<Image>("Image_ProCur").FillAmount = info.GetRoundedProgress(points);
        Controls.Get("GO_CurPoint").SetActive(index == ArenaTiers.CurrentIndex && points > 0);
        Controls.Get<Label>("Text_CurPoint").Text = points.ToString();
        Controls.Get("GO_Tip").SetActive(!isPeak);
        Controls.Get("GO_UnLockView").SetActive(!isPeak);
        Controls.Get("GO_Tier").SetActive(info.Cards.Count + info.Features.Count > 0);
        Controls.Get("GO_CoreLevel").SetActive(info.BuildingLimits.Count > 0);
        Controls.Get<Label>("Text_CoreLevel").Text = Text(SharedTexts.CoreLevel, (index + 1).ToString());
        RewardCells.Show(Controls.Get("GO_CardItem"), info.Cards.Select(static card => new QuestReward { ItemId = card }));
        GloryView_UnLockCardItem.Show(Controls.Get("GO_RoomItem"), info.BuildingLimits);
        CellRow.Show(Controls.Get("GO_FuncItem"), prefabs.GloryView_UnLockFuncItem_prefab, info.Features, static (GloryView_UnLockFuncItem cell, int feature) => cell.InitFuncItem(feature));
        Controls.Get("GO_SeasonView").SetActive(isPeak);
        RewardCells.Show(Controls.Get("GO_SeasonReward"), info.SeasonRewards);
        CellRow.Show(Controls.Get("GO_ProParent"), prefabs.GloryViewPanel_ProPointItem_prefab, info.Steps, static (GloryViewPanel_ProPointItem cell, PointItemInfo step) => cell.InitItem(step));
    }

    protected override void Created() => Controls.OnClick("GO_Tip", ExplainBuildingLimits);

    /// <summary>Explains the building limits that are shown with this tier.</summary>
    private void ExplainBuildingLimits()
    {
        const int winRaidsText = 306046;
        var text = _tier.BuildingLimits.Count == 0 ? Text(winRaidsText) : string.Join('\n', _tier.BuildingLimits.Select(static limit => limit.Tip));
        MessagePanelMgr.GetInstance().ShowTip(text, Controls.Get("GO_Tip"), FixWidth: 320, horizontalFit: FitMode.Unconstrained);
    }
}
