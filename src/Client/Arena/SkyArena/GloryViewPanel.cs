using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>All classes of the arena side by side, with the rewards for each step, which are claimed here.</summary>
public sealed class GloryViewPanel : UIBase_Info
{
    private InfiniteScrollView2 content = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryViewPanel_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        content = Controls.Get<InfiniteScrollView2>("Content");
        content._OnItemShow += static (cell, index) => cell.GetOrAddComponent<GloryViewPanel_Item>().InitItem(index);
        this.Hear(SysMessageTypes.SMT_Arena_GetGradeReward, On_SMT_Arena_GetGradeReward);
        var template = ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryViewPanel_Item_prefab.LoadTemplate();
        content.Init(ArenaClasses.Count, template);
        content.SetContentPosByItemId(SchemeMgr.singleton.GetArenaInfoMgr().GetPlunderArenaClassId(PlunderArenaSys.GetInstance().MaxSeasonPoint).ClassId);
    }

    private void On_SMT_Arena_GetGradeReward(int result, object? data)
    {
        if (result == 0)
        {
            var grade = (int)((MSG_RESP_ARENA_GET_GRADE_REWARD)data!).GradeId;
            var step = ArenaClasses.Get((grade / 100) - 1).AreaRewardInfoList[(grade % 100) - 1];
            UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([.. GloryViewPanel_ProPointItem.RewardsOf(step)], Text(SharedTexts.YourReward), "");
            content.Init(ArenaClasses.Count, content._ItemPrefab!, Refresh: true);
        }
    }
}
