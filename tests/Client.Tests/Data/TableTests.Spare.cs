using Vantor.Tests.Core;

namespace Vantor.Tests.Data;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class TableTests
{
    [Fact]
    public void Rewards_of_defence_rounds_are_added_up()
    {
        var defence = new HomeLandDefenseInfoMgr
        {
            _homeLandDefenseInfoList = new()
            {
                _HomeLandDefenseInfoList = new()
                {
                    [1] = new() { _TowerRoundInfoList = new() { [1] = Round(10, 5), [2] = Round(11, 1) } },
                    [2] = new() { _TowerRoundInfoList = new() { [1] = Round(11, 2), [2] = Round(10, 1), [3] = Round(12, 1) } },
                },
            },
        };
        Assert.Equal("10x6 11x3", Text(defence.GetAllReward(StageId: 2, RoundId: 2))); // stage 1, and the first two rounds of stage 2
        Assert.Equal("11x1 10x5", Text(defence.GetAllReward(StageId: 2, RoundId: 0))); // only stage 1
        Assert.Equal("11x2 10x1", Text(defence.GetRewardWithStageRound(StageId: 2, RoundId: 2, CurRoundId: 1))); // only the first two rounds of stage 2
        Assert.Equal("12x1", Text(defence.GetRewardWithStageRound(StageId: 2, RoundId: 9, CurRoundId: 3)));
        Assert.Empty(defence.GetRewardWithStageRound(StageId: 2, RoundId: 1, CurRoundId: 2));

        // Returns a round of a stage, with its reward.
        static TowerRoundInfo Round(int item, int count) => new() { AwardList = [new() { ItemId = item, Num = count }] };

        // Writes rewards as "10x6": 6 of the item 10.
        static string Text(List<QuestReward> rewards) => string.Join(' ', rewards.Select(reward => $"{reward.ItemId}x{reward.Num}"));
    }

    [Fact]
    public void Level_of_the_barracks_that_unlocks_a_soldier_is_found()
    {
        // Barracks of level 1 can train soldier 5 up to level 1, and barracks of level 4 up to level 3.
        var barracks = new BuildingInfoMgr
        {
            aBuildingInfoList = new()
            {
                SoliderIdList = new() { [1] = new() { _List = [new() { SoliderId = 5, SoliderLv = 1 }] }, [4] = new() { _List = [new() { SoliderId = 5, SoliderLv = 3 }] } },
            },
        };
        Assert.Equal([1, 4, 4, -1], new[] { 1, 2, 3, 4 }.Select(level => barracks.GetSoliderUnlockLevel(5, level)));
    }

    [Fact]
    public void Previous_stage_is_found()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        var stages = new ExpStageInfoMgr();
        Assert.Equal((100106, null), (stages.GetLastStage(100201)?.StageId, stages.GetLastStage(100101)?.StageId));
    }

    /// <summary>Finds the next day on which a weekly card (37) gives rewards; null after its last day.</summary>
    [Fact]
    public void Next_reward_day_of_a_card_is_found()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        var cards = new ActivityInfoMgr { _ActivityInfo = new() { DailyCycleCardList = [new() { MallId = 37, Days = 1 }, new() { MallId = 38, Days = 2 }, new() { MallId = 37, Days = 3 }] } };
        Assert.Equal((3, null), (cards.GetDailyCycleCardInfo_Next(37, 1)?.Days, cards.GetDailyCycleCardInfo_Next(37, 3)?.Days));
    }

    [Fact]
    public void Quest_and_speaker_of_a_conversation_are_found()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        var quests = new QuestInfoMgr { _QuestInfoList = new() { _List = new() { [8] = new() { Id = 8, StepInfoList = [new(), new() { QuestValue1 = 13, QuestValue2 = 99 }] } } } };
        Assert.True(quests.GetDialogInfo(99, out var quest, out var speaker));
        Assert.Equal((8, 13), (quest, speaker));
        Assert.False(quests.GetDialogInfo(98, out quest, out _));
        Assert.Equal(-1, quest);
    }

    [Fact]
    public void New_spell_table_replaces_the_old_one()
    {
        var spells = new MagicInfoMgr();
        foreach (var mark in new[] { 1, 2 })
        {
            // The spell requires a core (Unlock 1) of level 3 (UnlockValue1).
            var level = new MagicLevelInfo { Mark = mark, Magicid = mark * 10, Lv = 1, Unlock = 1, UnlockValue1 = 3 };
            spells.SetMagicInfoList(new() { _List = new() { [mark] = new() { Mark = mark, MagicType = 1, MagicLevelInfoList = new() { [1] = level } } } });

            Assert.Equal([mark], spells.GetAttackMagicInfoList().Select(spell => spell.Mark));
            Assert.Equal([mark], spells.GetCoreCrystalInfluence(3)!); // the spells that the core unlocks at level 3
        }
        Assert.Null(spells.GetMagicLevelInfo(10)); // the spell of the old table
    }
}
