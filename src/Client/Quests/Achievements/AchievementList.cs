using Vantor.Sys.Quest;

namespace Vantor.UI.Achievement;

/// <summary>The achievements: types on the left, boxes for points, and of each group of the chosen type what comes next.</summary>
public sealed class AchievementList : SkinPart
{
    private readonly List<AchievementItem> _types = [];
    private readonly List<AchievementPointRewarItem> _boxes = [];
    private TabCtrl? _GO_Items;
    private AchievementRows _rows = null!;

    /// <summary>The player leaves for where an achievement is done.</summary>
    public event Action? GoEvent;

    private static AchievementInfoMgr Table => SchemeMgr.singleton.GetAchievementInfoMgr();

    /// <param name="type">From 0.</param>
    public void ShowAchievement(int type) => ShowAchievement(type, stays: false);

    /// <summary>Sets it up, once.</summary>
    /// <param name="aRegisterSysMessageCallback">The screen on which it lies hears the bus for it.</param>
    /// <param name="RefreshAchievement">That screen's own dot may have changed.</param>
    public void InitAchievement(Action<SysMessageTypes, MessageCallback> aRegisterSysMessageCallback, Action RefreshAchievement)
    {
        if (_GO_Items != null)
        {
            return;
        }
        _rows = new AchievementRows(Controls.Get<InfiniteScrollView2>("Content"), () => GoEvent?.Invoke());
        var places = Controls.Get("GO_Ranks").Transform;
        for (var i = 0; i < places.ChildCount; i++)
        {
            var box = places.Child(i).Owner.AddComponent<AchievementPointRewarItem>();
            box.Init(i);
            _boxes.Add(box);
        }
        _GO_Items = Controls.Get("GO_Tab").AddComponent<TabCtrl>();
        _GO_Items.InitTab<AchievementItem>("Btn_Achievement_Tab");
        for (var i = 0; i < _GO_Items.GetTabCount(); i++)
        {
            _types.Add(_GO_Items.GetTabObj(i)!.GetComponent<AchievementItem>()!);
        }
        _GO_Items.ItemSelectEvent += (_, selected, type) =>
        {
            _types[type].SetSelected(selected);
            if (selected)
            {
                ShowAchievement(type);
            }
        };
        Controls.OnClick("Button_All", () => UIMgr.instance.OpenPanel<AchievementRewardPanle>().Show(_GO_Items.GetTabId()));
        Controls.OnClick("Button_Ranks", static () => UIMgr.instance.OpenPanel<AchievementRanks>());
        aRegisterSysMessageCallback(SysMessageTypes.SMT_Achievement_RefreshType, (_, _, _) => ShowAgain());
        aRegisterSysMessageCallback(SysMessageTypes.SMT_Quset_Refresh, (_, _, _) =>
        {
            RefreshAchievement();
            return ShowAgain(); // the next one of a group comes after the reward
        });
        ShowType();
        _GO_Items.SetSelectedTab(0);
    }

    private bool ShowAgain()
    {
        ShowType();
        ShowAchievement(_GO_Items!.GetTabId(), stays: true);
        return true;
    }

    private void ShowType()
    {
        Controls.Get<Label>("Text_Points").Text = AchievementSys.GetInstance().GetAchievementPoint().ToString();
        for (var i = 0; i < _types.Count; i++)
        {
            _types[i].Show(i);
        }
        _boxes.ForEach(static box => box.Show());
    }

    /// <summary>Of a group that is done, the last achievement stays.</summary>
    private void ShowAchievement(int type, bool stays) => _rows.Show(
        Table.GetAchievementInfo(type).AchievementQuestInfoList.GroupBy(static quest => quest.GroupId)
            .Select(static group => group.FirstOrDefault(static quest => QuestSys.GetInstance().GetQuestData(quest.AchievementId) is { Step: > 0 }) ?? group.MaxBy(static quest => quest.AchievementId)!),
        stays);
}
