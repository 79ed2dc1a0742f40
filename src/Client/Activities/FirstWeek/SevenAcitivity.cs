using Vantor.Sys.Activity;
using Vantor.Sys.Quest;

namespace Vantor.UI.Activity;

/// <summary>The page of a newcomer's first week: quests that open day by day, and rewards for the time since the first login.</summary>
public sealed class SevenAcitivity : ActivityBase
{
    private const int _allRewardsOpenText = 405390;
    private const int _sinceFirstLoginText = 405391;
    private const int _rulesText = 405392;

    private TabCtrl _days = null!;
    private InfiniteScrollView2 _quests = null!;

    /// <summary>The list of rewards for the time since the first login.</summary>
    private InfiniteScrollView2 _onlineRewardList = null!;
    private SceneObject _questRowTemplate = null!;
    private SceneObject _onlineRewardCellTemplate = null!;

    /// <summary>The time since the first login.</summary>
    private TimeTextCtrl _clock = null!;

    /// <summary>The box with the reward for all quests of the selected day.</summary>
    private SevenAcitivity_DayQuest _box = null!;

    /// <summary>Whether the rewards for the time since the first login haven't been shown yet.</summary>
    private bool FirstShow = true;

    /// <summary>The ids of the selected day's quests, in the order of the list.</summary>
    private List<int> SevenDayQuestInfo = [];

    private static SevenQuestSys Event => SevenQuestSys.GetInstance();

    /// <summary>Id of the current week of quests; 0 for none, -1 if it has ended.</summary>
    private static int WeekId => Event.GetServerQuestStatus();

    private static ActivityInfoMgr Table => SchemeMgr.singleton.GetActivityInfoMgr();

    private static List<OnlineRewardInfo> OnlineRewards => Table.GetOnlineRewardInfoList();

    private static SevenDayGiftInfo? GiftOf(int day) => Table.GetSevenDayGiftInfo(WeekId, day);

    private static QuestReward[] RewardOf(SevenDayGiftInfo gift) => [new() { ItemId = gift.ItemId, Num = gift.Num }];

    protected override void Init()
    {
        var skins = ABResourcesFolder.GetInstance().UI.Activity.SevenQuest.Prefab;
        _questRowTemplate = skins.SevenAcitivityItem_prefab.LoadTemplate();
        _onlineRewardCellTemplate = skins.OnlineRewardItem_prefab.LoadTemplate();
        _quests = Controls.Get<InfiniteScrollView2>("Content");
        _quests._OnItemShow += OnQuestShow;
        _onlineRewardList = Controls.Get<InfiniteScrollView2>("Content_OnLineReward");
        _onlineRewardList._OnItemShow += static (cell, index) => cell.GetOrAddComponent<OnlineRewardItem>().Show(index, OnlineRewards[index]);
        _clock = Controls.Get("Text_OnlineTime").AddComponent<TimeTextCtrl>();
        _box = Controls.Get("GO_DayQuest").AddComponent<SevenAcitivity_DayQuest>();
        var info = Controls.Get("Button_Info");
        Controls.OnClick("Button_Gift", OnButton_GiftClick);
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(Text(_rulesText), info));

        _days = Controls.Get("Image_Tab").AddComponent<TabCtrl>();
        _days.InitTab("SevenDayButton");
        foreach (var day in Enumerable.Range(0, _days.GetTabCount()))
        {
            _days.ShowWhile(day, () => day <= Event.GetDayId() && Event.CheckFinished(day)); // the red dot shows that a reward of the day can be claimed
        }
        _days.ItemClickEvent += static (_, day) => day <= Event.GetDayId(); // whether the tab can be selected
        _days.ItemSelectEvent += (_, selected, day) =>
        {
            if (selected)
            {
                ShowDay(day, keepsPosition: false);
            }
        };

        HearWhileShown(SysMessageTypes.SMT_Quset_Refresh, ShowQuests);
        HearWhileShown(SysMessageTypes.SMT_Activity_SevenQuestRefresh, Show);
        this.HearResult(SysMessageTypes.SMT_Activity_SevenQuestGift, ShowBoughtGift);
        HearWhileShown(SysMessageTypes.SMT_CrossDay, Show);
        HearWhileShown(SysMessageTypes.SMT_RefreshServerTime, ShowOnlineReward); // sent regularly; new rewards may have opened
        this.HearResult(SysMessageTypes.SMT_Activity_OnLineReward, ShowClaimedReward);
    }

    /// <summary>Updates the page and selects the current day.</summary>
    protected override void Show()
    {
        var left = SysMgr.GetInstance().SecondsUntil(Event.GetEndTime());
        Controls.Get("Text_TimeDown").GetOrAddComponent<TimeTextCtrl>().ShowTime(left, styleTxt: Text(SharedTexts.OfferEndsIn), aType: TimeTextType.TwoTime);
        for (var day = 0; day < _days.GetTabCount(); day++)
        {
            var tab = _days.GetTabObj(day)!.Transform;
            tab.Find("Text")!.Owner.GetComponent<Label>()!.Text = Text(SharedTexts.Day, (day + 1).ToString());
            tab.Find("Image_Lock")!.Owner.SetActive(day > Event.GetDayId());
        }
        if (_days.GetTabId() == Event.GetDayId())
        {
            ShowDay(Event.GetDayId(), keepsPosition: true); // SetSelectedTab calls ShowDay only if the tab changes
        }
        _days.SetSelectedTab(Event.GetDayId());
        ShowOnlineReward();
        ScrollToClaimableReward();
    }

    /// <summary>Scrolls to the first reward that can be claimed. The rewards have numbers from 1, the cells of the list from 0.</summary>
    private void ScrollToClaimableReward() => _onlineRewardList.SetContentPosByItemId(ActivitySys.GetInstance().GetOnlineRewardId() - 1);

    private void ShowQuests()
    {
        ShowDay(_days.GetTabId(), keepsPosition: true);
        RefreshTab();
    }

    /// <summary>Lists the quests of a day: first those with a reward to claim, then the unfinished ones, then those whose reward is claimed.</summary>
    /// <param name="day">Index of the day's tab, from 0.</param>
    /// <param name="keepsPosition">Whether the list keeps its scroll position.</param>
    private void ShowDay(int day, bool keepsPosition)
    {
        var quests = QuestSys.GetInstance();
        var all = Table.GetSevenActivityInfo(WeekId)?.DayQuestList.ElementAtOrDefault(day)?.QuestIdList ?? [];
        foreach (var id in all.Where(id => quests.GetQuestData(id) == null))
        {
            Log.Info($"aQuestId:{id}"); // the server has not sent this quest
        }
        var known = all.FindAll(id => quests.GetQuestData(id) != null);
        var claimed = known.FindAll(id => quests.GetQuestData(id)!.Step == 0); // 0 once the reward has been claimed
        var others = known.Except(claimed).Reverse();
        SevenDayQuestInfo = [.. others.OrderByDescending(quests.CheckQuestFinished), .. claimed];
        _quests.Init(SevenDayQuestInfo.Count, _questRowTemplate, keepsPosition);
        _box.DayId = day + 1;
        _box.Show(WeekId);
        ShowGift(day);
    }

    /// <summary>Shows a day's gift, which the player can buy once for gems.</summary>
    private void ShowGift(int day)
    {
        var gift = GiftOf(day);
        Controls.Get("GO_Gift").SetActive(gift != null);
        if (gift != null)
        {
            RewardCells.Show(Controls.Get("GO_GiftItem"), RewardOf(gift), Event.GiftHasBuy(day));
            Controls.Get("Button_Gift").SetCaption(gift.Gem.ToString());
            Controls.Get("Button_Gift").SetActive(!Event.GiftHasBuy(day));
        }
    }

    private void OnButton_GiftClick()
    {
        var day = _days.GetTabId();
        var gift = GiftOf(day)!;
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(gift.ItemId, out var name, out _);
        MessagePanelMgr.GetInstance().AskToPay(Text(SharedTexts.SpendGemsQuestion, gift.Gem.ToString(), gift.Num > 1 ? $"{name} x{gift.Num}" : name), gift.Gem, () => Event.RequestBuy7DayGift(day));
    }

    /// <param name="Result">The day, from 1.</param>
    private void ShowBoughtGift(int Result)
    {
        ShowDay(_days.GetTabId(), keepsPosition: true);
        if (GiftOf(Result - 1) is { } gift)
        {
            UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList(RewardOf(gift), Text(SharedTexts.ThanksForPurchase), "");
        }
    }

    private void OnQuestShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<SevenAcitivityItem>(added => added.GoEvent += () => CloseActivity());
        item.Show(SevenDayQuestInfo[index]);
    }

    /// <summary>Updates the rewards for the time since the first login.</summary>
    private void ShowOnlineReward()
    {
        if (OnlineRewards.Exists(static reward => reward.Time > ActivitySys.OnlineTime))
        {
            _clock.ShowTime(ActivitySys.OnlineTime, CountDown: false, Text(_sinceFirstLoginText));
        }
        else
        {
            _clock.Stop();
            Controls.Get<Label>("Text_OnlineTime").Text = Text(_allRewardsOpenText);
            if (FirstShow && !ActivitySys.GetInstance().HasOnlineReward())
            {
                Controls.Get("Image_OnLineReward").SetActive(false);
            }
        }
        FirstShow = false;
        _onlineRewardList.Init(OnlineRewards.Count, _onlineRewardCellTemplate, Refresh: true);
        RefreshTab();
    }

    /// <param name="Result">Number of the reward, from 1.</param>
    private void ShowClaimedReward(int Result)
    {
        RewardInfo.ShowGained(OnlineRewards[Result - 1].RewardList);
        ShowOnlineReward();
        ScrollToClaimableReward();
    }
}
