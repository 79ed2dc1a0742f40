using Vantor.ABManager;
using Vantor.Game.GameResources;
using Vantor.Sys.Quest;
using Vantor.Tests.Core;

namespace Vantor.Tests.Data;

/// <summary>Tests results of the table managers that aren't written in the tables themselves.</summary>
public sealed class TableTests
{
    [Theory]
    [InlineData("2026-03-01 10:00:00", 0, false)]
    [InlineData("2026-03-01 10:00:00", 1, true)]
    [InlineData("2026-03-03 09:59:59", 1, true)]
    [InlineData("2026-03-03 10:00:00", 1, false)]
    public void Hero_reward_is_available_for_its_duration(string now, int hero, bool isRunning)
    {
        using var bare = new BareEngine();
        var clock = new SceneObject("clock").AddComponent<SysMgr>();
        clock.SysMgr_OnGameServerConnectedCallback(new()
        {
            TimeZone = 8,
            ServerTime = (long)(DateTime.Parse(now) - DateTime.UnixEpoch).TotalMilliseconds,
        });
        var activities = new ActivityInfoMgr
        {
            _ActivityInfo = new() { HeroRewardList = new() { [3] = new() { MarkId = 1, StartTime = "2026-03-01 10:00:00", Duration = 2 } } },
        };
        Assert.Equal(isRunning, activities.GetHeroRewardInfo_ByHeroId(hero) != null);
    }

    [Fact]
    public void Skill_actions_are_found_by_id()
    {
        var actions = new SkillActionInfoMgr();
        Assert.Null(actions.GeSkillActionInfo(3));
        actions.skillActionInfoList = new() { _List = new() { [3] = new() { Id = 3, seqBev = [new() { bevId = 7, time = 200 }] } } };
        Assert.Equal(200, actions.GeSkillActionInfo(3)!.seqBev[0].time);
    }

    [Fact]
    public void Missing_items_and_currencies_trigger_different_offers()
    {
        var activities = new ActivityInfoMgr
        {
            _ActivityInfo = new()
            {
                TrigerGiftInfoList = new()
                {
                    [1] = new() { TrigerGiftType = 7, Value3 = 3001 },
                    [2] = new() { TrigerGiftType = 8, Value3 = 3001 },
                    [3] = new() { TrigerGiftType = 5, Value3 = 3002 },
                },
            },
        };
        Assert.Equal([7, 8, 0], new[] { 3001, -3001, 3002 }.Select(activities.GetTrigerType));
    }

    [Fact]
    public void Race_relationships_give_buffs()
    {
        using var bare = new BareEngine();
        HeroInfoMgr.GetAllRaceRelationshipInfo()[1] = new() { LevelList = [Level(2, 21, 22)] };
        HeroInfoMgr.GetAllRaceRelationshipInfo()[2] = new() { LevelList = [Level(1, 31, 0), Level(3, 33, 0), Level(4, 34, 0)] };

        Assert.Equal([21, 22], HeroInfoMgr.GetAllRaceBuffId(2, 4));
        Assert.Equal([], HeroInfoMgr.GetAllRaceBuffId(1, 4));
        Assert.Equal([31, 33], HeroInfoMgr.GetAllRaceBuffId(0, 3));

        static RaceRelationshipLevelInfo Level(short level, int buff1, int buff2) => new() { Level = level, Buff1 = buff1, Buff2 = buff2 };
    }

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
        Assert.Equal("10x6 11x3", Text(defence.GetAllReward(2, 2)));
        Assert.Equal("11x1 10x5", Text(defence.GetAllReward(2, 0)));
        Assert.Equal("11x2 10x1", Text(defence.GetRewardWithStageRound(2, 2, 1)));
        Assert.Equal("12x1", Text(defence.GetRewardWithStageRound(2, 9, 3)));
        Assert.Empty(defence.GetRewardWithStageRound(2, 1, 2));

        static TowerRoundInfo Round(int item, int count) => new() { AwardList = [new() { ItemId = item, Num = count }] };

        static string Text(List<QuestReward> rewards) => string.Join(' ', rewards.Select(reward => $"{reward.ItemId}x{reward.Num}"));
    }

    [Fact]
    public void Pass_shows_the_next_step_to_reach()
    {
        using var bare = new BareEngine();
        var clock = new SceneObject("clock").AddComponent<SysMgr>();
        clock.SysMgr_OnGameServerConnectedCallback(new() { ServerTime = 1_003_600_000 });
        var passes = new BattlePassInfoMgr
        {
            aInfoList = new() { _List = new() { [1] = new() { PointList = [new() { Point = 100 }, new() { Point = 200 }] } } },
            aTopArenaPassInfoList = new()
            {
                _TopArenaPassInfo = new() { PointList = [new() { Point = 3 }, new() { Point = 5, Countdown = 86_400 }, new() { Point = 6 }] },
            },
        };
        Assert.Equal([100, 200, 200], new[] { 99, 100, 900 }.Select(points => passes.GetNextPointInfo(1, points)!.Point));
        Assert.Equal(5, passes.GetNextTopArenaPointInfo(1_000_000, 5)!.Point);
        Assert.Equal(6, passes.GetNextTopArenaPointInfo(900_000, 5)!.Point);
    }

    [Fact]
    public void Table_rows_are_found_by_related_values()
    {
        var barracks = new BuildingInfoMgr
        {
            aBuildingInfoList = new()
            {
                SoliderIdList = new() { [1] = new() { _List = [new() { SoliderId = 5, SoliderLv = 1 }] }, [4] = new() { _List = [new() { SoliderId = 5, SoliderLv = 3 }] } },
            },
        };
        Assert.Equal([1, 4, 4, -1], new[] { 1, 2, 3, 4 }.Select(level => barracks.GetSoliderUnlockLevel(5, level)));

        using var bare = new BareEngine();
        BareEngine.LoadAssets();
        var stages = new ExpStageInfoMgr();
        Assert.Equal((100106, null), (stages.GetLastStage(100201)?.StageId, stages.GetLastStage(100101)?.StageId));
        var cards = new ActivityInfoMgr { _ActivityInfo = new() { DailyCycleCardList = [new() { MallId = 37, Days = 1 }, new() { MallId = 38, Days = 2 }, new() { MallId = 37, Days = 3 }] } };
        Assert.Equal((3, null), (cards.GetDailyCycleCardInfo_Next(37, 1)?.Days, cards.GetDailyCycleCardInfo_Next(37, 3)?.Days));
        var quests = new QuestInfoMgr { _QuestInfoList = new() { _List = new() { [8] = new() { Id = 8, StepInfoList = [new(), new() { QuestValue1 = 13, QuestValue2 = 99 }] } } } };
        Assert.True(quests.GetDialogInfo(99, out var quest, out var speaker));
        Assert.Equal((8, 13), (quest, speaker));
        Assert.False(quests.GetDialogInfo(98, out quest, out _));
        Assert.Equal(-1, quest);
    }

    [Fact]
    public void Models_of_buildings_and_heroes_are_found()
    {
        using var bare = new BareEngine();
        var models = ResourcesMgr.GetInstance();
        AssetInfo[] assets = [new("a", "0"), new("a", "1"), new("a", "2"), new("a", "3")];
        models.AddBuildingAssetInfo(9, 0, assets[0]);
        models.AddBuildingAssetInfo(9, 12, assets[1]);
        models.AddGuildBuildingAssetInfo(9, 0, assets[2]);
        Assert.Equal([assets[0], assets[1], null, null], new[] { (0, 0), (12, 0), (1, 0), (0, 1) }.Select(key => models.GetBuildingAssetInfo(9, key.Item1, key.Item2)));
        Assert.Same(assets[2], models.GetGuildBuildingAssetInfo(9, 0));

        SchemeMgr.singleton.SetHeroInfoList(new() { _List = new() { [7] = new() { Id = 7, CopyId = 5 } }, _LimitList = new() { [70] = new() { RealHero = 7 } } });
        models.AddHeroAssetInfo(5, assets[3]);
        Assert.Equal([assets[3], assets[3], assets[3], null], new[] { 5, 7, 70, 8 }.Select(models.GetHeroAssetInfo));

        Dictionary<int, EngineObject?>? loadedAssets = new() { [90_012] = new TextAsset([]) };
        Assert.Equal([true, false], new[] { 12, 13 }.Select(level => ResourcesMgr.IsExistBuildAsset(9, level, ref loadedAssets)));
        Assert.True(loadedAssets!.ContainsKey(90_013));
    }

    [Fact]
    public void Daily_quests_are_done_when_the_last_box_is_reached()
    {
        using var bare = new BareEngine();
        var (quests, player) = (QuestSys.GetInstance(), PlayerSys.GetInstance());
        var table = SchemeMgr.singleton.GetQuestInfoMgr();
        Assert.False(quests.IsDailyRankOver());
        table._QuestDailyInfoList = new() { _List = new() { [0] = new() { QuestDailyRewardList = [new() { Rank = 100 }, new() { Rank = 25 }] } } };
        table._QuestInfoList = new() { _List = new() { [1] = Quest(3, 5), [2] = Quest(3, 6), [3] = Quest(4, 6), [4] = Quest(1, 1) } };
        player.GetPlayerData().Level = 5;
        Assert.Equal((1, 0), (quests.GetDailyQuestCount(), quests.GeWeeklyQuestCount()));
        player.GetPlayerResource().DailyRank = 99;
        Assert.False(quests.IsDailyRankOver());
        player.GetPlayerResource().DailyRank = 100;
        Assert.Equal((true, false), (quests.IsDailyRankOver(), quests.IsWeeklyRankOver()));

        static QuestInfo Quest(byte type, short level) => new() { Type = type, PlayerLv = level };
    }

    [Fact]
    public void New_spell_table_replaces_the_old_one()
    {
        var spells = new MagicInfoMgr();
        foreach (var mark in new[] { 1, 2 })
        {
            var level = new MagicLevelInfo { Mark = mark, Magicid = mark * 10, Lv = 1, Unlock = 1, UnlockValue1 = 3 };
            spells.SetMagicInfoList(new() { _List = new() { [mark] = new() { Mark = mark, MagicType = 1, MagicLevelInfoList = new() { [1] = level } } } });

            Assert.Equal([mark], spells.GetAttackMagicInfoList().Select(spell => spell.Mark));
            Assert.Equal([mark], spells.GetCoreCrystalInfluence(3)!);
        }
        Assert.Null(spells.GetMagicLevelInfo(10));
    }
}
