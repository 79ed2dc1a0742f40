using Vantor.ABManager;
using Vantor.Game.GameResources;
using Vantor.Sys.Hero;
using Vantor.Sys.Quest;
using Vantor.Tests.Core;

namespace Vantor.Tests.Data;

/// <summary>Tests what the table managers work out from the tables.</summary>
public sealed partial class TableTests
{
    /// <summary>The core can have level 1 from player level 1 on, and level 2 from player level 3 on.</summary>
    [Fact]
    public void Core_upgrade_names_the_player_level_that_allows_it()
    {
        const int firstLevel = 0; // buildings count their levels from 0
        var levels = new AccountInfoMgr { _AccountInfoList = new() { _List = new() { [1] = new() { BuildLimit = 1 }, [2] = new() { BuildLimit = 1 }, [3] = new() { BuildLimit = 2 } } } };
        Assert.Equal(3, levels.GetBuildingUpgradeAccountLevel(firstLevel));
    }

    /// <summary>The event for hero 1 begins at 10:00 on March 1, and lasts two days.</summary>
    [Theory]
    [InlineData("2026-03-01 10:00:00", 0, false)]
    [InlineData("2026-03-01 10:00:00", 1, true)]
    [InlineData("2026-03-03 09:59:59", 1, true)]
    [InlineData("2026-03-03 10:00:00", 1, false)]
    public void Event_for_a_hero_runs_for_its_duration(string now, int hero, bool isRunning)
    {
        using var engine = new BareEngine();
        var clock = new SceneObject("clock").AddComponent<SysMgr>();
        clock.SysMgr_OnGameServerConnectedCallback(new()
        {
            TimeZone = 8, // ServerTime is the local time of this zone
            ServerTime = (long)(DateTime.Parse(now) - DateTime.UnixEpoch).TotalMilliseconds,
        });
        var activities = new ActivityInfoMgr
        {
            _ActivityInfo = new() { HeroRewardList = new() { [3] = new() { MarkId = 1, StartTime = "2026-03-01 10:00:00", Duration = 2 } } },
        };
        Assert.Equal(isRunning, activities.GetHeroRewardInfo_ByHeroId(hero) != null);
    }

    [Fact]
    public void Expedition_follows_the_order_of_its_table()
    {
        var stages = new ExpStageInfoMgr
        {
            _KingExpedtionInfo = new()
            {
                _List = new() { [1] = new() { ExpStageInfoList = new() { [101] = new() { StageId = 101, NextStage = 103 }, [102] = new() { StageId = 102 }, [103] = new() { StageId = 103, NextStage = 102 } } } },
            },
        };
        Assert.Equal([101, 103, 102, null], new[] { 0, 101, 103, 102 }.Select(won => stages.GetNextStage(won)?.StageId));
        Assert.Equal(101, stages.GetNextStage(100)?.StageId); // stage 100 was removed from the table after the player had won it
    }

    [Fact]
    public void Effects_are_found_by_their_names()
    {
        var animations = new AnimModuleResMgr();
        animations.SetAnimModuleList(new() { unitInfos = new() { ["7"] = new() { AnimConfigs = new() { [0] = new() { effectConfigs = new() { ["1"] = new() { Name = "buff+" } } } } } } });
        Assert.Equal(["buff+"], animations.GetAnimConfigInfo("7", sort: 0)!.effectConfigs.Keys);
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
    public void Missing_items_and_resources_trigger_different_offers()
    {
        var activities = new ActivityInfoMgr
        {
            _ActivityInfo = new()
            {
                TrigerGiftInfoList = new()
                {
                    [1] = new() { TrigerGiftType = (int)TrigerType.ItemNotEnough, Value3 = 3001 },
                    [2] = new() { TrigerGiftType = (int)TrigerType.CurrencyNotEnough, Value3 = 3001 },
                    [3] = new() { TrigerGiftType = (int)TrigerType.WeeklyBox, Value3 = 3002 },
                },
            },
        };
        Assert.Equal((int)TrigerType.ItemNotEnough, activities.GetTrigerType(3001));
        Assert.Equal((int)TrigerType.CurrencyNotEnough, activities.GetTrigerType(-3001)); // the resource 3001
        Assert.Equal(0, activities.GetTrigerType(3002)); // no offer is for players who lack item 3002
    }

    /// <summary>A team gets a bonus for heroes of the same race, or else for heroes of the shadow race.</summary>
    [Fact]
    public void Race_bonuses_give_buffs()
    {
        using var engine = new BareEngine();
        var bonuses = HeroInfoMgr.GetAllRaceRelationshipInfo();
        bonuses[TeamRaces.SameRaceBonus] = new() { LevelList = [Level(2, 21, 22)] };
        bonuses[TeamRaces.ShadowBonus] = new() { LevelList = [Level(1, 31, 0), Level(3, 33, 0), Level(4, 34, 0)] };

        Assert.Equal([21, 22], HeroInfoMgr.GetAllRaceBuffId(sameRaceLevel: 2, shadowLevel: 4));
        Assert.Equal([], HeroInfoMgr.GetAllRaceBuffId(sameRaceLevel: 1, shadowLevel: 4)); // the table above lacks this level
        Assert.Equal([31, 33], HeroInfoMgr.GetAllRaceBuffId(sameRaceLevel: 0, shadowLevel: 3)); // the buffs of all levels up to 3

        static RaceRelationshipLevelInfo Level(short level, int buff1, int buff2) => new() { Level = level, Buff1 = buff1, Buff2 = buff2 };
    }

    [Fact]
    public void Battle_pass_shows_the_next_step_to_reach()
    {
        const int hour = 3600;
        const int day = 24 * hour;
        const int now = 1_000_000; // in seconds
        using var engine = new BareEngine();
        var clock = new SceneObject("clock").AddComponent<SysMgr>();
        clock.SysMgr_OnGameServerConnectedCallback(new() { ServerTime = now * 1000L }); // in milliseconds
        var passes = new BattlePassInfoMgr
        {
            aInfoList = new() { _List = new() { [1] = new() { PointList = [new() { Point = 100 }, new() { Point = 200 }] } } },
            aTopArenaPassInfoList = new()
            {
                _TopArenaPassInfo = new() { PointList = [new() { Point = 3 }, new() { Point = 5, Countdown = day }, new() { Point = 6 }] },
            },
        };
        Assert.Equal([100, 200, 200], new[] { 99, 100, 900 }.Select(points => passes.GetNextPointInfo(1, points)!.Point));

        // The step for 5 victories can only be reached when the season is a day old.
        Assert.Equal(5, passes.GetNextTopArenaPointInfo(startTime: now - hour, winCnt: 5)!.Point);
        Assert.Equal(6, passes.GetNextTopArenaPointInfo(startTime: now - (2 * day), winCnt: 5)!.Point);
    }

    [Fact]
    public void Models_of_buildings_and_heroes_are_found()
    {
        using var engine = new BareEngine();
        var models = ResourcesMgr.GetInstance();
        const int shared = 0; // the type of models for all races; type 1 is for models of a single race
        AssetInfo[] assets = [new("a", "0"), new("a", "1"), new("a", "2"), new("a", "3")];
        // Building 9 has models for the levels 0 and 12.
        models.AddBuildingAssetInfo(9, 0, assets[0]);
        models.AddBuildingAssetInfo(9, 12, assets[1]);
        models.AddGuildBuildingAssetInfo(9, 0, assets[2]);
        Assert.Equal([assets[0], assets[1], null, null], (((int Level, int Type)[])[(0, shared), (12, shared), (1, shared), (0, 1)]).Select(key => models.GetBuildingAssetInfo(9, key.Level, key.Type)));
        Assert.Same(assets[2], models.GetGuildBuildingAssetInfo(9, 0));

        // Hero 7 has the model of hero 5. While an event lends hero 7 to the player, this guest hero has the id 70.
        SchemeMgr.singleton.SetHeroInfoList(new() { _List = new() { [7] = new() { Id = 7, CopyId = 5 } }, _LimitList = new() { [70] = new() { RealHero = 7 } } });
        models.AddHeroAssetInfo(5, assets[3]);
        Assert.Equal([assets[3], assets[3], assets[3], null], new[] { 5, 7, 70, 8 }.Select(models.GetHeroAssetInfo));

        // The keys are made of the building, 9, and the level.
        Dictionary<int, EngineObject?>? loadedAssets = new() { [90_012] = new TextAsset([]) };
        Assert.Equal([true, false], new[] { 12, 13 }.Select(level => ResourcesMgr.IsExistBuildAsset(9, level, ref loadedAssets)));
        Assert.True(loadedAssets!.ContainsKey(90_013)); // stored as missing, so that it isn't loaded again
    }

    [Fact]
    public void Daily_quests_are_done_when_the_last_box_is_reached()
    {
        using var engine = new BareEngine();
        var (quests, player) = (QuestSys.GetInstance(), PlayerSys.GetInstance());
        var table = SchemeMgr.singleton.GetQuestInfoMgr();
        Assert.False(quests.IsDailyRankOver());
        // Rank is the number of points that a reward box requires.
        table._QuestDailyInfoList = new() { _List = new() { [0] = new() { QuestDailyRewardList = [new() { Rank = 100 }, new() { Rank = 25 }] } } };
        table._QuestInfoList = new() { _List = new() { [1] = Quest(3, 5), [2] = Quest(3, 6), [3] = Quest(4, 6), [4] = Quest(1, 1) } };
        player.GetPlayerData().Level = 5;
        Assert.Equal((1, 0), (quests.GetDailyQuestCount(), quests.GeWeeklyQuestCount())); // the others are for level 6, or not daily
        player.GetPlayerResource().DailyRank = 99; // the player's points
        Assert.False(quests.IsDailyRankOver());
        player.GetPlayerResource().DailyRank = 100;
        Assert.Equal((true, false), (quests.IsDailyRankOver(), quests.IsWeeklyRankOver()));

        // Types: 3 is a daily quest, 4 a weekly one.
        static QuestInfo Quest(byte type, short level) => new() { Type = type, PlayerLv = level };
    }
}
