using MailMsg;
using QuestMsg;
using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Sys.Building;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Mail;
using Vantor.Sys.Quest;
using Vantor.UI;
using Vantor.UI.Quest;

namespace Vantor.Tests.Quests;

/// <summary>Tests the quest screen, which opens from the list button on the main screen.</summary>
public sealed class QuestScreenTests : IDisposable
{
    /// <summary>Id of the daily quest to collect resources three times.</summary>
    private const int _harvestQuest = 300001;

    /// <summary>Id of an item from the first reward box of the daily quests.</summary>
    private const int _firstBoxItem = 5041;

    private readonly TestGame _game = TestGame.Playing();

    private static QuestSys Quests => QuestSys.GetInstance();

    private static PlayerResource PlayerResources => PlayerSys.GetInstance().GetPlayerResource();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Daily_quests_bring_points_for_boxes_and_restart_at_midnight()
    {
        PlayerSys.GetInstance().GetPlayerData().Level = 8;
        Harvest(3);
        Assert.Equal(1, Quests.GetFinishedQuestCount(QuestSys.Daily));

        _game.Press("Btn_QuestList"); // opens the tab with a reward to claim
        _game.Press("Button_Reward");
        // DailyRank is the number of points from daily quests. Like all resources, it has a negative item id.
        _game.Until(static () => PlayerResources.DailyRank == 15 && Quests.GetQuestStatus(_harvestQuest) == QuestStatus.Rewarded, "the points");
        _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -(int)ResourceType.RT_DailyRank, 10);
        _game.Until(static () => PlayerResources.DailyRank == 25);
        _game.Pass(1);
        var itemsBefore = ItemSys.GetInstance().GetItemCount(_firstBoxItem);
        _game.Press("Btn_Reward1/Button_Box");
        // Clicks stay possible until the tip with the rewards opens. Despite its name, GetBlocksRaycasts is true while clicks are possible.
        Assert.True(UIMgr.instance.GetBlocksRaycasts() || _game.IsShown("RewardTip(Clone)"));
        _game.Until(() => _game.IsShown("RewardTip(Clone)"), "the box");
        Assert.Equal(itemsBefore + 1, ItemSys.GetInstance().GetItemCount(_firstBoxItem));
        Assert.Equal(BoxStatus.Taken, Quests.CheckDailyRank(Quests.DailyBoxes[0]));
        Assert.Equal(BoxStatus.NotEarned, Quests.CheckDailyRank(Quests.DailyBoxes[1]));
        _game.Server.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -(int)ResourceType.RT_DailyRank, 25); // the second box stays unclaimed
        _game.Until(static () => PlayerResources.DailyRank == 50);

        _game.Clock.Pass(Quests.QuestData!.DailyQuestResetTime - SysMgr.GetInstance().ServerTime_Second - 5);
        _game.Pass(15);
        _game.Until(static () => Quests.GetQuestStatus(_harvestQuest) == QuestStatus.Running && PlayerResources.DailyRank == 0, "the new day");
        _game.Until(static () => Scene.Find("DailyQuestPanel(Clone)")!.Controls().Get<Label>("Text_Action").Text == "0", "the points on the open screen");
        const int secondBoxItem = 5202;
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail.ItemData.Any(static item => item.ItemId == secondBoxItem)) == true, "the mail");
        Assert.Equal(BoxStatus.NotEarned, Quests.CheckDailyRank(Quests.DailyBoxes[0]));
        Assert.Equal(0, Quests.GetQuestData(_harvestQuest)!.Value);
        Harvest(1); // yesterday's harvests no longer count
        Assert.Equal(1, Quests.GetQuestData(_harvestQuest)!.Value);

        // Claiming a quest's reward blocks clicks until the server answers or the player leaves the screen.
        UIMgr.instance.CloseAll();
        QuestPanel.WaitForAnswer(); // blocks clicks, as a claim does, and opens the screen
        Assert.False(UIMgr.instance.GetBlocksRaycasts()); // false: clicks are blocked
        _game.Press(Key.Escape); // leaves the screen
        _game.Pass(1);
        Assert.True(UIMgr.instance.GetBlocksRaycasts());
    }

    /// <summary>Servers can get new quests before the player has the newest tables.</summary>
    [Fact]
    public void Rewards_of_quests_that_only_the_server_knows_can_be_claimed()
    {
        Harvest(3);
        SchemeMgr.singleton.GetQuestInfoMgr()._QuestInfoList._List.Remove(_harvestQuest);

        QuestPanel.Open(QuestTabs.Main);
        _game.Press("Button_Reward");
        _game.Until(static () => Quests.GetQuestStatus(_harvestQuest) == QuestStatus.Rewarded, "the reward");
    }

    [Fact]
    public void Unclaimed_daily_rewards_arrive_by_mail()
    {
        const int traineesNotes = 5021; // an item
        const int pearl = 5402;
        const int arenaCoins = 9;
        _game.ReachLevel(8);
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player => player.CountGoal(Goal.RaidsWon, 3));
        Harvest(3); // finishes a quest whose 15 points stay unclaimed; with the 10 below, they are enough for the first box
        _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -(int)ResourceType.RT_DailyRank, 10);
        _game.Until(static () => PlayerResources.DailyRank == 10);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList() != null);

        var newDay = Quests.QuestData!.DailyQuestResetTime;
        _game.Clock.Pass(newDay - SysMgr.GetInstance().ServerTime_Second + 1);
        MAIL_INFO? rewardMail = null;
        _game.Until(() => (rewardMail = MailSys.GetInstance().GetMailList()!.MailData.FirstOrDefault(static mail => mail.ItemData.Any(static item => item.ItemId == traineesNotes))) != null, "the mail");
        Assert.Contains(rewardMail!.ItemData, static item => item.ItemId == _firstBoxItem);
        Assert.Contains(rewardMail.ItemData, static item => item is { ItemId: pearl, Count: 1 }); // one of this week's events also rewards the points of daily quests
        Assert.Contains(rewardMail.ResourceData, static part => part is { ResourceType: arenaCoins, Count: 5 }); // reward for three raids
        _game.Until(static () => PlayerResources.DailyRank == 0 && Quests.GetQuestStatus(_harvestQuest) == QuestStatus.Running, "the new day");

        // Reading the quests resets them as soon as the next day has begun.
        Quests.GetDailyPlunderQuest()[0].Value = 1;
        newDay = Quests.QuestData.DailyQuestResetTime = SysMgr.GetInstance().ServerTime_Second;
        Assert.All(Quests.GetDailyPlunderQuest(), static quest => Assert.Equal(0, quest.Value));
        Assert.Equal(newDay + SysMgr.SecondsADay, Quests.QuestData.DailyQuestResetTime);
    }

    [Fact]
    public void Upgrades_are_done_when_nothing_is_left_to_upgrade()
    {
        const int fiftyUpgrades = 303021;
        const int highestLevel = 19;
        Assert.Equal(QuestStatus.Running, Quests.GetQuestStatus(fiftyUpgrades));
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player =>
        {
            player.Buildings.ForEach(static building => building.Level = highestLevel);
            var kinds = player.UnlockedBuildings.Data;
            kinds.Keys.ToList().ForEach(kind => kinds[kind] = highestLevel);
        });
        _game.Clock.Pass(SysMgr.SecondsADay);
        _game.Until(static () => Quests.GetQuestStatus(fiftyUpgrades) == QuestStatus.Reward, "the quest");
    }

    [Fact]
    public void Harvests_are_done_when_the_storages_are_full()
    {
        const int fullStorage = 100_000_000;
        TestGame.Give(ResourceType.RT_Gold, fullStorage);
        TestGame.Give(ResourceType.RT_Crystal, fullStorage);
        _game.Until(static () => Quests.GetQuestStatus(_harvestQuest) == QuestStatus.Reward, "the quest");
    }

    [Fact]
    public void Weekly_quests_bring_points_for_a_box()
    {
        PlayerSys.GetInstance().GetPlayerData().Level = 30;
        SysMgr.GetInstance().SendGMCommand("stage 100306"); // sets the last stage of the expedition that the player has won
        _game.Pass(1);
        QuestPanel.Open(QuestTabs.Weekly); // opening this tab fulfils a weekly quest
        _game.Pass(2);
        Assert.False(_game.IsShown("Button_Reward"));
        QuestPanel.Open(QuestTabs.Weekly); // refreshes the tab
        Assert.True(_game.IsShown("Button_Reward"));

        _game.Press("Button_Reward");
        _game.Until(static () => PlayerResources.WeeklyRank == 10, "the points");
        _game.Server!.Game.GiveItem(PlayerSys.OwnId, -(int)ResourceType.RT_WeeklyRank, 30);
        _game.Until(static () => PlayerResources.WeeklyRank == 40);
        _game.Pass(1);
        _game.Press("Btn_Reward1/Button_Box");
        _game.Until(() => _game.IsShown("RewardTip(Clone)"), "the box");
    }

    [Fact]
    public void Last_chapter_box_can_be_claimed_after_the_last_quest()
    {
        var last = SchemeMgr.singleton.GetQuestInfoMgr()._QuestInfoList._List.Values.Single(static quest => quest is { Type: QuestSys.Main, NextQuest: 0 }).Id;
        var quest = Quests.GetMainQuestData()!.Id;
        var chapter = new CHAPTER_INFO { Id = 3, Value = 18, TakeRewardNum = 1 }; // all 18 quests are done, and one of the three boxes is claimed
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), player =>
        {
            player.LastMainQuest = last;
            player.Quests.Data.Remove(player.Quests.Data.First(known => known.Id == quest));
            player.Quests.ChapterData.Add(chapter.Clone());
        });
        _game.Server!.Game.Send(new MSG_NOTICE_UPDATE_QUEST { ChapterData = { chapter } });
        _game.Until(static () => Quests.GetFinishedChapter() == 3, "the chapter");
        _game.Press("Btn_QuestList");
        _game.Press("Btn_Chapter"); // beside a quest of another chapter
        _game.Until(() => _game.IsShown("RewardTip(Clone)"), "the rewards of the second box");
        _game.ClosePanels();

        _game.Server!.Game.Send(new MSG_NOTICE_UPDATE_QUEST { RemoveQuestId = { quest } });
        _game.Until(static () => Quests.GetMainQuestData() == null);
        Assert.False(_game.IsShown("Btn_Quest")); // the quest on the main screen

        _game.Press("Btn_QuestList");
        _game.Pass(0.5);
        Assert.False(_game.IsShown("MainButton/GO_L")); // the texts of the current main quest
        _game.Press("Btn_Chapter");
        _game.Until(() => _game.IsShown("RewardTip(Clone)"), "the rewards of the box");
        Assert.False(_game.IsShown("Btn_Chapter"));
    }

    [Fact]
    public void Achievements_bring_points_that_open_boxes()
    {
        const int firstAchievement = 303211;
        const int nextAchievement = 303212;
        PlayerSys.GetInstance().GetPlayerData().Level = 6;
        var achievements = AchievementSys.GetInstance();
        Assert.False(achievements.CheckCanReward(AchievementSys.All));
        SysMgr.GetInstance().SendGMCommand("stage 100306"); // sets the last stage of the expedition that the player has won
        _game.Until(() => achievements.CheckCanReward(AchievementSys.All), "an achievement for the stages");
        Assert.Equal([false, false, true], Enumerable.Range(0, 3).Select(achievements.CheckCanReward)); // for the first three types of achievements

        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.Achievements, null);
        _game.Until(() => _game.IsShown("Btn_Achievement_Tab3"));
        _game.Press("Btn_Achievement_Tab3");
        foreach (var (quest, points) in (ReadOnlySpan<(int, int)>)[(firstAchievement, 10), (nextAchievement, 30)])
        {
            _game.Until(() => _game.IsShown("Button_Reward"), "the achievement"); // each group shows one achievement at a time
            _game.Press("Button_Reward");
            _game.Until(() => _game.IsShown("RewardTip(Clone)") && achievements.GetAchievementPoint() == points, "its points");
            Assert.Equal(QuestStatus.Rewarded, Quests.GetQuestStatus(quest));
            _game.Until(() => !_game.IsShown("Text_Levelup")); // otherwise, the key would close the banner for the new stage
            _game.Press(Key.Escape);
            _game.Until(() => !_game.IsShown("RewardTip(Clone)"));
        }
        Assert.True(achievements.GetPointRewardCount()); // whether a box can be opened
        _game.Press("Rank1/Button_Box");
        _game.Until(() => achievements.HasGotAchievementRankReward(0), "the box");
        Assert.False(achievements.CheckCanReward(AchievementSys.All));
    }

    /// <summary>A quest for a feature that never opens could never be finished, which would end the story for the player.</summary>
    [Fact]
    public void No_quest_waits_for_a_feature_that_never_opens()
    {
        const int lastStage = 100906;
        PlayerSys.GetInstance().GetPlayerData().Level = 40;
        SysMgr.GetInstance().SendGMCommand($"stage {lastStage}");
        _game.Until(static () => KingExpeditionSys.GetInstance().GetCurStage() >= lastStage, "the last stage");
        foreach (var quest in _game.Server!.Game.Tables.Get<QuestInfoList>()._List.Values)
        {
            Assert.All(quest.StepInfoList, step => Assert.Null(Quests.GetQuestDecomposerFactory().GetQuestDecomposer(quest.Id, step).DescribeMissing()));
        }
    }

    [Fact]
    public void Quest_with_several_steps_shows_which_one_is_next()
    {
        const int arrowTowerQuest = 102002;
        var row = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Quest.Prefab.MainButton_prefab, UIMgr.instance.GetBaseCanvas().Transform, false)!;
        row.AddComponent<MainButton>().ShowQuest(new() { QuestData = new() { Id = arrowTowerQuest, Step = 1 }, QuestInfo = SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(arrowTowerQuest)! }, 0);
        Assert.StartsWith("Step 1 of 2: ", _game.TextOf("Text_Target"), StringComparison.Ordinal);
    }

    [Fact]
    public void Quest_details_show_progress_and_lead_to_the_task()
    {
        var skin = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Quest.Prefab.QuestContent_prefab, UIMgr.instance.GetBaseCanvas().Transform, false)!;
        var details = skin.AddComponent<QuestContentPanel>();
        var hasLeft = false;
        details.OnCloseEvent += () => hasLeft = true;
        details.Show(Quests.GetMainQuestData()!);
        _game.Pass(0.1);
        Assert.Equal("A home for heroes", _game.TextOf("Text_StepTitle"));
        Assert.Contains("(0/1)", _game.TextOf("Text_Target"), StringComparison.Ordinal);
        Assert.False(_game.IsShown("Btn_GetReward"));
        details.Show(new QUEST_INFO { Id = Quests.GetMainQuestData()!.Id }); // a finished quest, which has no current step, can also be shown
        details.Show(Quests.GetMainQuestData()!);
        _game.Press("Btn_Go");
        Assert.True(hasLeft);
    }

    /// <summary>Collects gold from the mine several times. Waits each time until the daily quest has counted the harvest.</summary>
    private void Harvest(int times)
    {
        const int goldMine = 2;
        const int anyLevel = -1;
        var mine = BuildingSys.GetInstance().GetBuildingData(goldMine, anyLevel)!.IndexId;
        for (var i = 0; i < times; i++)
        {
            var value = Quests.GetQuestData(_harvestQuest)!.Value;
            _game.Clock.Pass(400);
            _game.Pass(15);
            _game.Until(() => ResourceBuildingSys.GetInstance().CollectResource(mine) == 0, "gold");
            _game.Until(() => Quests.GetQuestData(_harvestQuest)!.Value > value, "the harvest to count");
        }
    }
}
