using ArenaMsg;
using BattleServerMsg;
using BuildingMsg;
using DuplicateMsg;
using GuildMsg;
using GuildQuestMsg;
using HeroMsg;
using LoginMsg;
using MailMsg;
using MapMsg;
using Vantor.Battle;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests what battles bring on the local game server. They take no time here: the test reports their results, as the client does.</summary>
public sealed class BattleTests : IDisposable
{
    private const ulong _self = 7;

    /// <summary>Id of a guild that every player can join.</summary>
    private const ulong _openGuild = 3;

    private readonly Player _player = new();

    public BattleTests() => _player.Give(ResourceType.RT_AccountExp, 1_000_000); // enough for all features

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Guild_boss_keeps_its_damage_and_members_can_fight_the_next_one()
    {
        const ulong damage = 5000;
        var notices = _player.Hear(MSG_NOTICE_GBOSS_INFO.Parser);
        _player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = _openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        _player.Clock.Pass(2);
        _player.Until(() => notices.Exists(static notice => notice.Status == BOSS_STATUS.BsActive));

        // The client reports the damage after the server has ended the battle, because its time was over.
        var first = EnterAndAttackBoss();
        Start(first);
        var results = _player.Hear(MSG_RESP_BATTLE_END.Parser);
        for (var seconds = 0; seconds < 300 && results.Count == 0; seconds++)
        {
            _player.Clock.Pass(1); // after a longer step, the battle would wait, as if the device had been asleep
            _player.Ask(new MSG_REQUEST_ACTIVE(), MSG_RESP_ACTIVE.Parser);
        }
        Assert.Single(results);
        _player.Tell(CreateResult(first, BATTLE_RESULT_TYPE.EPlayerExit, (long)damage));
        var boss = _player.Ask(new MSG_REQUEST_GBOSS_LOAD(), MSG_RESP_GBOSS_LOAD.Parser);
        Assert.Equal(damage, boss.PersonalDamage);

        var second = EnterAndAttackBoss();
        Assert.Equal(first.DefBossHp - (long)boss.GuildDamage, second.DefBossHp);
        Start(second);
        End(second, BATTLE_RESULT_TYPE.EPlayerExit);
        Assert.Equal((int)GuildQuestRetCode.Msg_Error_GuildQuest_FreeTimesExhaust, AttackBoss().RetCode);

        _player.ReceiveAfter(25 * 3600, MSG_NOTICE_GBOSS_INFO.Parser); // the boss rests
        Assert.Equal(BOSS_STATUS.BsActive, _player.ReceiveAfter(1, MSG_NOTICE_GBOSS_INFO.Parser).Status); // the leader has woken the next one
        EnterAndAttackBoss();

        MSG_RESP_BATTLE_DATA EnterAndAttackBoss()
        {
            var battles = _player.Hear(MSG_RESP_BATTLE_DATA.Parser);
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_GBOSS_OPERATE { Type = BOSS_OPERATE_TYPE.BoEnterScene }, MSG_RESP_GBOSS_OPERATE.Parser).RetCode);
            Assert.Equal(0, AttackBoss().RetCode);
            return battles[^1];
        }

        MSG_RESP_GBOSS_OPERATE AttackBoss()
        {
            var lord = View().MonsterLordList.Single();
            return _player.Ask(new MSG_REQUEST_GBOSS_OPERATE { Type = BOSS_OPERATE_TYPE.BoEnter, MonsterId = lord.Id }, MSG_RESP_GBOSS_OPERATE.Parser);
        }
    }

    [Fact]
    public void Monsters_of_a_guild_hunt_add_points_and_come_back()
    {
        const double secondsUntilEntry = 7.2 * 3600; // from noon, when the test begins, to 19:12. The hunt begins at 19:00
        const int secondsUntilReturn = 30;
        var exits = _player.Hear(MSG_RESP_MAP_GUILD_HUNT_EXIT.Parser);
        _player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = _openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        _player.Clock.Pass(secondsUntilEntry);
        var end = _player.Ask(new MSG_REQUEST_GUILD_HUNT_ENTRY_ROOM(), MSG_PUSH_MAP_GUILD_HUNT_INFO.Parser).RoomEndTm;
        var monsters = View().MonsterSiegeList;
        var score = 0;
        foreach (var monster in monsters)
        {
            Win(Attack(monster));
            var newScore = _player.Ask(new MSG_REQUEST_GUILD_HUNT_SCORE_RANK(), MSG_RESP_GUILD_HUNT_SCORE_RANK.Parser).GuildList.Single(static guild => guild.Id == _openGuild).Score;
            Assert.True(newScore > score);
            score = newScore;
        }
        Assert.Empty(View().MonsterSiegeList);
        _player.Clock.Pass(secondsUntilReturn);
        Assert.Equal(monsters.Count, View().MonsterSiegeList.Count);

        // The hunt ends during a battle, which the player can finish.
        _player.Clock.Pass(end - 10 - _player.Clock.Seconds);
        var last = Attack(View().MonsterSiegeList[0]);
        Start(last);
        _player.Clock.Pass(20);
        _player.Ask(new MSG_REQUEST_GUILD_HUNT_ACTIVITY_INFO(), MSG_RESP_GUILD_HUNT_ACTIVITY_INFO.Parser);
        Assert.Empty(exits);
        End(last);
        _player.ReceiveAfter(10, MSG_RESP_MAP_GUILD_HUNT_EXIT.Parser);

        MSG_RESP_BATTLE_DATA Attack(MSG_MAP_MONSTER_SIEGE monster) => _player.Ask(new MSG_REQUEST_MAP_ATK_MONSTER { AtkMonsterId = monster.Id }, MSG_RESP_BATTLE_DATA.Parser);
    }

    /// <summary>A dungeon has three monsters, and then their leader. Eight monsters a day bring a reward.</summary>
    [Fact]
    public void Team_dungeon_is_complete_at_each_visit_and_rewards_eight_monsters_a_day()
    {
        const int hollowHill = 1001; // id of the dungeon
        var leaders = _player.Hear(MSG_NOTICE_CREATE_MONSTER.Parser);
        _player.Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_MAP_TEAM_CREATE(), MSG_RESP_MAP_TEAM_CREATE.Parser).RetCode);
        Assert.True(BringsReward(Enter()[0]));
        Leave(); // a visit that is broken off

        List<bool> rewards = [];
        for (var visit = 0; visit < 2; visit++)
        {
            leaders.Clear();
            rewards.AddRange(Enter().Select(BringsReward));
            rewards.Add(BringsReward(leaders.Single().Data.Single()));
            Leave();
        }
        Assert.Equal([.. Enumerable.Repeat(true, 7), false], rewards);

        _player.Clock.Pass(86_400);
        Assert.True(BringsReward(Enter()[0]));

        IList<MONSTER_INFO> Enter() => _player.Ask(new MSG_REQUEST_MAP_ENTRY_DUPLICATE { DuplicateId = hollowHill }, MSG_NOTICE_TEAM_DUPLICATE_INFO.Parser).MonsterData;

        void Leave() => _player.Ask(new MSG_REQUEST_EXIT_TEAM_DUPLICATE(), MSG_PUSH_MAP_EXIT_DUPLICATE.Parser);

        bool BringsReward(MONSTER_INFO monster)
        {
            _player.Ask(new MSG_REQUEST_CHALLENGE_TEAM_DUPLICATE { MonsterId = monster.Id }, MSG_RESP_CHALLENGE_TEAM_DUPLICATE.Parser);
            var result = Win(_player.Ask(new MSG_REQUEST_DUPLICATE_BATTLE(), MSG_RESP_BATTLE_DATA.Parser));
            return result.Items.Count + result.Resources.Count > 0;
        }
    }

    [Fact]
    public void Heroes_keep_what_they_have_collected_when_the_player_wins_a_stage()
    {
        WinStage(100101);
        _player.Clock.Pass(3600);
        var gold = GetCollectedGold();
        Assert.True(gold > 0);
        WinStage(100102);
        Assert.InRange(GetCollectedGold(), gold, long.MaxValue);

        void WinStage(int stage) => Win(_player.Ask(new MSG_REQUEST_KING_EXPEDITION_CHALLENGE { StageId = stage }, MSG_RESP_BATTLE_DATA.Parser));

        long GetCollectedGold() => _player.Ask(new MSG_REQUEST_RECEIVE_KING_EXPEDITION_REWARD(), MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD.Parser)
            .ResourceData.Where(static gain => gain.ResourceType == (int)ResourceType.RT_Gold).Sum(static gain => gain.Count);
    }

    [Fact]
    public void Next_stage_of_the_homeland_defence_is_rewarded_too()
    {
        var battles = _player.Hear(MSG_RESP_BATTLE_DATA.Parser);
        foreach (var stage in _player.Tables.Get<HomeLandDefenseInfoList>()._HomeLandDefenseInfoList.OrderBy(static stage => stage.Key).Take(2))
        {
            Assert.Equal(BATTLE_ERROR_TYPE.EtNone, _player.Ask(new MSG_REQUEST_HOMELAND_DEFENCE_BATTLE(), MSG_RESP_HOMELAND_DEFENCE_BATTLE.Parser).Error);
            var battle = battles[^1];
            Start(battle);
            for (var round = 1; round <= stage.Value._TowerRoundInfoList.Count; round++)
            {
                var gold = _player.Resources[(int)ResourceType.RT_Gold];
                var result = CreateResult(battle, BATTLE_RESULT_TYPE.EDefWin);
                result.LastSkillFps = round; // must differ from round to round
                _player.Tell(result);
                _player.Ask(new MSG_REQUEST_ACTIVE(), MSG_RESP_ACTIVE.Parser);
                Assert.True(_player.Resources[(int)ResourceType.RT_Gold] > gold, $"stage {stage.Key}, round {round}");
            }
        }
    }

    [Fact]
    public void Showdown_pays_its_reward_and_further_challenges_can_be_bought()
    {
        const int challenges = 5;
        _player.Give(ResourceType.RT_Gem, 1000);
        _player.Ask(new MSG_REQUEST_REFRESH_MATCH_DATA(), MSG_RESP_REFRESH_MATCH_DATA.Parser);
        for (var i = 0; i < challenges; i++)
        {
            Fight();
        }
        Assert.Equal((int)ArenaRetCode.Msg_Error_Arena_LackFightCnt, _player.Ask(new MSG_REQUEST_ARENA_MATCH(), MSG_RESP_ARENA_MATCH.Parser).RetCode);
        for (var i = 0; i < challenges; i++)
        {
            Assert.Equal(ArenaRetCode.Msg_Error_Arena_None, Buy());
            Fight();
        }
        Assert.Equal(ArenaRetCode.Msg_Error_Arena_LimitBuy, Buy());
        _player.Clock.Pass(86_400);
        Fight(); // uses one of the new day's free challenges, because players who have them all can't buy any
        Assert.Equal(ArenaRetCode.Msg_Error_Arena_None, Buy());

        ArenaRetCode Buy() => (ArenaRetCode)_player.Ask(new MSG_REQUEST_BUY_FIGHT_COUNT(), MSG_RESP_BUY_FIGHT_COUNT.Parser).RetCode;

        void Fight()
        {
            var battles = _player.Hear(MSG_RESP_BATTLE_DATA.Parser);
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_ARENA_MATCH(), MSG_RESP_ARENA_MATCH.Parser).RetCode);
            var (battle, attacker) = (battles[^1], battles[^1].Players[0]);
            var hero = new ST_HERO_BIND { HeroId = attacker.Armys[0].ArmyId, ConfigerId = attacker.Armys[0].ConfigId, BaseId = attacker.Builds[0].ArmyId };
            Assert.Equal(BATTLE_ERROR_TYPE.EtNone, _player.Ask(new MSG_REQUEST_BATTLE_START_ARENA { BattleId = battle.BattleId, Direct = 2, Heros = { hero } }, MSG_RESP_BATTLE_START.Parser).Error);
            var before = _player.Resources.ToArray();
            var reward = End(battle).Resources.Single();
            Assert.Equal(before[reward.ResourceType] + reward.Count, _player.Resources[reward.ResourceType]);
        }
    }

    /// <summary>Five heroes take part in a raid. The level of the raided buildings is lowered, because players couldn't destroy them otherwise.</summary>
    [Fact]
    public void Guards_of_the_island_raid_weakened_buildings()
    {
        const int heroCamp = 7;
        foreach (var hero in (int[])[2003, 2004, 2005, 2006])
        {
            _player.SendCommand($"hero {hero}");
        }
        var camp = _player.Ask(new MSG_REQUEST_CREATEBUILD { BuildingId = heroCamp, IndexId = -1, PosX = 25, PosY = 35 }, MSG_RESP_CREATEBUILD.Parser).IndexId;
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_HERO_BIND_BUILDBASE { HeroId = 2006, BaseId = camp }, MSG_RESP_HERO_BIND_BUILDBASE.Parser).RetCode);
        _player.RestartAndLogIn(); // adapts the simulated players to the player's level
        _player.Ask(new MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON(), MSG_RESP_ARENA_PLUNDER_JOIN_SEASON.Parser);

        var raid = BeginRaid();
        Assert.Equal(5, raid.Players[0].Armys.Count);
        Assert.Contains(2006, raid.Players[0].Armys.Select(static hero => hero.ConfigId));
        var island = _player.Ask(new MSG_REQUEST_PLAYER_SIMPLE_DATA { Id = raid.TargetId }, MSG_RESP_PLAYER_SIMPLE_DATA.Parser).Data;
        Assert.InRange(raid.Players[1].Builds[0].Level, 0, island.Builds[0].Level - 1); // the core
    }

    [Fact]
    public void Won_raids_fill_the_slots_for_reward_boxes_and_delete_no_mail()
    {
        const int title = 1;
        for (var mail = 0; mail < 30; mail++)
        {
            _player.DeliverMail(new() { Type = (int)MAIL_TYPE.MtSystem, Name = title });
        }
        _player.Ask(new MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON(), MSG_RESP_ARENA_PLUNDER_JOIN_SEASON.Parser);
        // The answer says how many slots were free. After 0, the client says that there was no room for a box.
        Assert.Equal([4, 3, 2, 1, 0], Enumerable.Range(0, 5).Select(_ => Win(BeginRaid()).ExArg2));
        // Only reports make room for new reports, not other mail.
        Assert.Equal(30, _player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData.Count(static mail => mail.Name == title));
    }

    [Fact]
    public void Claimed_reward_for_a_rank_in_raids_is_marked_at_the_next_login()
    {
        const int tier = 1;
        const int step = 2;
        var seasons = _player.Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser);
        _player.Ask(new MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON(), MSG_RESP_ARENA_PLUNDER_JOIN_SEASON.Parser);
        _player.SendCommand("points 2 3000"); // sets the points in raids to 3000
        var request = new MSG_REQUEST_ARENA_GET_GRADE_REWARD { ArenaType = EM_ARENA_TYPE.EArenaPlunder, GradeId = (tier * 100) + step };
        Assert.Equal(0, _player.Ask(request, MSG_RESP_ARENA_GET_GRADE_REWARD.Parser).RetCode);
        _player.RestartAndLogIn();
        Assert.Equal(1u << step, seasons[^1].RewardFlag[tier]); // a bit for each step
    }

    private MSG_RESP_BATTLE_DATA BeginRaid() => _player.Ask(new MSG_REQUEST_BATTLE { Type = (int)E_CombatType.Plunder }, MSG_RESP_BATTLE_DATA.Parser);

    private MSG_RESP_MAP_VIEW_DETAIL_INFO View() => _player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO(), MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser);

    private MSG_RESP_BATTLE_END Win(MSG_RESP_BATTLE_DATA battle)
    {
        Start(battle);
        return End(battle);
    }

    private void Start(MSG_RESP_BATTLE_DATA battle)
    {
        const int leftSide = 2;
        Assert.Equal(BATTLE_ERROR_TYPE.EtNone, _player.Ask(new MSG_REQUEST_BATTLE_START { BattleId = battle.BattleId, Direct = leftSide }, MSG_RESP_BATTLE_START.Parser).Error);
    }

    private MSG_RESP_BATTLE_END End(MSG_RESP_BATTLE_DATA battle, BATTLE_RESULT_TYPE result = BATTLE_RESULT_TYPE.EAtkWin) => _player.Ask(CreateResult(battle, result), MSG_RESP_BATTLE_END.Parser);

    /// <param name="damage">The player's damage to the enemy's core.</param>
    private static MSG_REQUEST_BATTLE_END CreateResult(MSG_RESP_BATTLE_DATA battle, BATTLE_RESULT_TYPE result, long damage = 0) =>
        new() { BattleId = battle.BattleId, EndType = result, PlayerIds = { _self }, DefCoreDamage = { damage } };
}
