using Vantor.Sys.Quest;
using Vantor.UI.Account;

namespace Vantor.Tests.Quests;

/// <summary>Tests the grades that the player reaches, such as "Captain 3". Each grade has conditions and daily rewards.</summary>
public sealed class FeatsTests
{
    [Fact]
    public void Opening_the_panel_grants_an_earned_grade_and_each_grade_pays_daily()
    {
        using var game = TestGame.Playing();
        var (feats, player) = (FeatsSys.GetInstance(), PlayerSys.GetInstance());
        game.ReachLevel(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.Feats)!.Level);
        feats.RequestLevelUp(); // refused: the player's expedition progress, core level and power are too low
        game.Pass(0.5);
        Assert.Equal((0, 0), feats.GetCurFeatsId()); // the rank and the step of the grade; both 0 while the player has no grade

        LowerConditions(step: 1);
        UIMgr.instance.OpenPanel<FeatsPanel>(); // requests the grade that the player has earned
        game.Until(() => game.IsShown("FeatsUpgradeTip(Clone)"));
        Assert.Equal((1, 1), feats.GetCurFeatsId());
        Assert.False(feats.CheckUpgrade());
        game.Pass(0.5);
        UIMgr.instance.CloseFirstPanel();
        game.Pass(0.5);
        UIMgr.instance.OpenPanel<FeatsPanel>().SetButtonEnabled(); // nothing else calls this method yet; it must not fail
        Assert.True(game.IsShown("GO_DailyReward")); // the title "Today's reward", which is only shown if there is a higher grade

        var gold = player.GetPlayerResource()[ResourceType.RT_Gold];
        var dailyGold = SchemeMgr.singleton.GetFeatsInfoMgr().GetFeatsInfoList()._List[0]._LevelList[0].DailyItems.Single(static item => item.ItemId == -(int)ResourceType.RT_Gold);
        game.Press("GoodsItem_DaylyReward");
        game.Until(() => game.IsShown("RewardTip(Clone)"));
        feats.RequestGetReward(); // can't be claimed twice
        game.Pass(0.5);
        Assert.Equal(gold + dailyGold.Num, player.GetPlayerResource()[ResourceType.RT_Gold]);
        Assert.False(feats.CheckReward());
        LowerConditions(step: 2);
        feats.RequestLevelUp();
        game.Until(() => UIMgr.instance.PanelOpened<FeatsUpgradeTip>() && feats.CheckReward(), "the second grade and its reward");
        UIMgr.instance.ClosePanelImmediately<FeatsUpgradeTip>();

        // Each grade leads to the next one, up to the highest.
        var grades = SchemeMgr.singleton.GetFeatsInfoMgr();
        var all = grades.GetFeatsInfoList()._List.SelectMany(static (rank, index) => Enumerable.Range(1, rank._LevelList.Count).Select(step => (index + 1, step))).ToList();
        Assert.Equal([.. all[1..], all[^1]], all.Select(grades.GetNextFeatsId));

        // The highest grade has daily rewards, too. Here, the second grade becomes the highest, because the client's table loses all others.
        var ranks = SchemeMgr.singleton.GetFeatsInfoMgr().GetFeatsInfoList()._List;
        ranks.RemoveRange(1, ranks.Count - 1);
        ranks[0]._LevelList.RemoveRange(2, ranks[0]._LevelList.Count - 2);
        UIMgr.instance.ClosePanelImmediately<FeatsUpgradeRewardTip>();
        game.Clock.Pass(SysMgr.SecondsADay);
        game.Until(feats.CheckReward);
        game.Until(() => game.IsShown("GO_MaxLevel"), "the new day");
        game.Press("GoodsItem_DaylyReward");
        game.Until(() => !feats.CheckReward());

        // Changes a grade of the first rank on the server and in the client, so that the player meets its conditions.
        void LowerConditions(int step)
        {
            foreach (var table in (FeatsInfoList[])[game.Server!.Game.Tables.Get<FeatsInfoList>(), SchemeMgr.singleton.GetFeatsInfoMgr().GetFeatsInfoList()])
            {
                var grade = table._List[0]._LevelList[step - 1];
                (grade.DungeonXp, grade.BuildingXp, grade.Pow) = (0, 1, 1);
            }
        }
    }
}
