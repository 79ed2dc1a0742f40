using Vantor.Sys.Quest;

namespace Vantor.UI.Achievement;

/// <summary>The list of achievements, with tabs for the types, and reward boxes for achievement points.</summary>
public sealed class AchievementList : SkinPart
{
    private readonly List<AchievementPointRewarItem> _boxes = [];

    /// <summary>The tabs, one for each type of achievements.</summary>
    private TabCtrl? _GO_Items;

    private readonly List<AchievementItem> _tabButtons = [];
    private AchievementRows _rows = null!;

    /// <summary>Raised when the player clicks an achievement's "Go" button.</summary>
    public event Action? GoEvent;

    private static AchievementInfoMgr Table => SchemeMgr.singleton.GetAchievementInfoMgr();

    /// <param name="type">Index of the type, from 0.</param>
    public void ShowAchievement(int type) => ShowAchievement(type, keepsPosition: false);

    /// <summary>Sets up the list. Further calls do nothing.</summary>
    /// <param name="aRegisterSysMessageCallback">Subscribes to messages for the list, on behalf of the panel that contains it.</param>
    /// <param name="RefreshAchievement">Called when quests have changed, so that the panel can update what it shows beside the list.</param>
    public void InitAchievement(Action<SysMessageTypes, MessageCallback> aRegisterSysMessageCallback, Action RefreshAchievement)
    {
        if (_GO_Items != null)
        {
            return;
        }
        _rows = new AchievementRows(Controls.Get<InfiniteScrollView2>("Content"), () => GoEvent?.Invoke());
        var boxRow = Controls.Get("GO_Ranks").Transform; // the reward boxes, which controls and classes call ranks
        while (boxRow.ChildCount < Table.GetAchievementRankInfoList()._List.Count)
        {
            SceneObject.Instantiate(boxRow.Child(0).Owner, boxRow);
        }
        for (var i = 0; i < boxRow.ChildCount; i++)
        {
            var box = boxRow.Child(i).Owner.AddComponent<AchievementPointRewarItem>();
            box.Init(i);
            _boxes.Add(box);
        }
        _GO_Items = Controls.Get("GO_Tab").AddComponent<TabCtrl>();
        _GO_Items.InitTab<AchievementItem>("Btn_Achievement_Tab");
        for (var i = 0; i < _GO_Items.GetTabCount(); i++)
        {
            _tabButtons.Add(_GO_Items.GetTabObj(i)!.GetComponent<AchievementItem>()!);
        }
        _GO_Items.ItemClickEvent += (_, type) =>
        {
            ShowAchievement(type); // also for the selected tab: after a refused claim, the button comes back
            return true;
        };
        _GO_Items.ItemSelectEvent += (_, selected, type) => _tabButtons[type].SetSelected(selected);
        Controls.OnClick("Button_All", () => UIMgr.instance.OpenPanel<AchievementRewardPanle>().Show(_GO_Items.GetTabId()));
        Controls.OnClick("Button_Ranks", static () => UIMgr.instance.OpenPanel<AchievementRanks>()); // the contents of all reward boxes
        aRegisterSysMessageCallback(SysMessageTypes.SMT_Achievement_RefreshType, (_, _, _) => ShowAgain());
        aRegisterSysMessageCallback(SysMessageTypes.SMT_Quset_Refresh, (_, _, _) =>
        {
            RefreshAchievement();
            return ShowAgain(); // a claimed reward brings the next achievement of its group
        });
        ShowType();
        _GO_Items.SetSelectedTab(0);
    }

    /// <summary>Updates everything, and keeps the scroll position. Returns true, because message callbacks need a result.</summary>
    private bool ShowAgain()
    {
        ShowType();
        ShowAchievement(_GO_Items!.GetTabId(), keepsPosition: true);
        return true;
    }

    /// <summary>Updates the points, the tabs of all types, and the reward boxes.</summary>
    private void ShowType()
    {
        Controls.Get<Label>("Text_Points").Text = AchievementSys.GetInstance().GetAchievementPoint().ToString();
        for (var i = 0; i < _tabButtons.Count; i++)
        {
            _tabButtons[i].Show(i);
        }
        _boxes.ForEach(static box => box.Show());
    }

    /// <summary>
    /// Shows the current achievement of each group, or the last one if the group is completed. Only the quest of a current achievement has a Step above 0.
    /// </summary>
    private void ShowAchievement(int type, bool keepsPosition)
    {
        var achievements = Table.GetAchievementInfo(type).AchievementQuestInfoList;
        _rows.Show(
            achievements.GroupBy(static quest => quest.GroupId)
                .Select(static group => group.FirstOrDefault(static quest => QuestSys.GetInstance().GetQuestData(quest.AchievementId) is { Step: > 0 }) ?? group.MaxBy(static quest => quest.AchievementId)!)
                .OrderBy(achievements.IndexOf), // a table can mix the groups
            keepsPosition);
    }
}
