using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>The panel with all tiers and their steps. Players claim the rewards for each step that they reach.</summary>
public sealed class GloryViewPanel : UIBase_Info
{
    private InfiniteScrollView2 content = null!;

    /// <summary>Index of the highest tier that the player has reached in this season.</summary>
    private int toLocalIndex;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryViewPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Button_ToLocalLeft", ScrollToHighestTier);
        Controls.OnClick("Button_ToLocalRight", ScrollToHighestTier);
        var arena = ArenaTiers.Arena; // the arena in which the player is ranked now
        toLocalIndex = ArenaTiers.Find(arena, ArenaSys.MaxPointsOf(arena));
        content = Controls.Get<InfiniteScrollView2>("Content");
        content._OnItemShow += static (cell, index) => cell.GetOrAddComponent<GloryViewPanel_Item>().InitItem(index);
        content.OnScrollValueChangedEvent += ShowScrollButtons;
        this.Hear<MSG_RESP_ARENA_GET_GRADE_REWARD>(SysMessageTypes.SMT_Arena_GetGradeReward, On_SMT_Arena_GetGradeReward);
        content.Init(ArenaTiers.Count, ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryViewPanel_Item_prefab.LoadTemplate());
        ScrollToHighestTier();
    }

    private void ScrollToHighestTier() => content.SetContentPosByItemId(toLocalIndex);

    /// <summary>Shows a button that scrolls back to the player's highest tier while this tier is out of view.</summary>
    private void ShowScrollButtons()
    {
        var visibleCount = content.GetViewCount() - 1; // the list has one more cell than fits into the view
        Controls.Get("Button_ToLocalLeft").SetActive(toLocalIndex < content.GetCurItemId());
        Controls.Get("Button_ToLocalRight").SetActive(toLocalIndex >= content.GetCurItemId() + visibleCount);
    }

    private void On_SMT_Arena_GetGradeReward(int result, MSG_RESP_ARENA_GET_GRADE_REWARD reply)
    {
        // Updates the list. If the server has refused the reward, the list was probably out of date.
        content.Init(ArenaTiers.Count, content._ItemPrefab!, Refresh: true);
        if (result == 0)
        {
            UIMgr.instance.OpenPanel<RewardInfo>().ShowRewards(Text(SharedTexts.YourReward), "", reply.ItemData, []);
            content.SetContentPosByItemId(ArenaTiers.Of(reply.ArenaType, reply.GradeId).Index);
        }
    }
}
