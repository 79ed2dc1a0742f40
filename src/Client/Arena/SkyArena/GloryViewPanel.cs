using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>All classes of the sky arena side by side, with the rewards for each step, which are claimed here.</summary>
public sealed class GloryViewPanel : UIBase_Info
{
    private InfiniteScrollView2 content = null!;

    /// <summary>The player's best class in this season.</summary>
    private int toLocalIndex;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryViewPanel_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Button_ToLocalLeft", TurnToLocal);
        Controls.OnClick("Button_ToLocalRight", TurnToLocal);
        toLocalIndex = ArenaClasses.Find(ArenaClasses.Arena, ArenaSys.BestOf(ArenaClasses.Arena));
        content = Controls.Get<InfiniteScrollView2>("Content");
        content._OnItemShow += static (cell, index) => cell.GetOrAddComponent<GloryViewPanel_Item>().InitItem(index);
        content.OnScrollValueChangedEvent += ShowWayBack;
        this.Hear<MSG_RESP_ARENA_GET_GRADE_REWARD>(SysMessageTypes.SMT_Arena_GetGradeReward, On_SMT_Arena_GetGradeReward);
        content.Init(ArenaClasses.Count, ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.GloryViewPanel_Item_prefab.LoadTemplate());
        TurnToLocal();
    }

    private void TurnToLocal() => content.SetContentPosByItemId(toLocalIndex);

    /// <summary>Far from his own class the player finds a button on the side where it lies.</summary>
    private void ShowWayBack()
    {
        var last = content.GetCurItemId() + content.GetViewCount() - 1;
        Controls.Get("Button_ToLocalLeft").SetActive(toLocalIndex < content.GetCurItemId());
        Controls.Get("Button_ToLocalRight").SetActive(toLocalIndex >= last);
    }

    private void On_SMT_Arena_GetGradeReward(int result, MSG_RESP_ARENA_GET_GRADE_REWARD reply)
    {
        content.Init(ArenaClasses.Count, content._ItemPrefab!, Refresh: true); // what was refused belonged to the last season
        if (result == 0)
        {
            UIMgr.instance.OpenPanel<RewardInfo>().ShowRewards(Text(SharedTexts.YourReward), "", reply.ItemData, []);
            content.SetContentPosByItemId(ArenaClasses.Of(reply.ArenaType, reply.GradeId).Index);
        }
    }
}
