using ArenaMsg;
using BattleServerMsg;
using GuildMsg;
using LoginMsg;
using MapMsg;
using TreasureMsg;
using Vantor.Battle;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests the world map of the local game server.</summary>
public class WorldMapTests
{
    private const ulong _self = 7;

    /// <summary>A simulated player.</summary>
    private const ulong _bjorn = 1004;

    /// <summary>Width of a cell in the units of world positions.</summary>
    private const int _cell = 99;

    /// <summary>Distance between the middles of two islands in a line.</summary>
    private const int _distanceInLine = 170;

    /// <summary>The main map (6) of the first server.</summary>
    private const int _mainMap = (1 << 16) | 6;

    // Purposes for which an island sails or jumps, as in EPathSource. The upper 16 bits can contain the id of an NPC, here of the sky gate.
    private const int _toOtherIsland = 3;
    private const int _jumpToSkyGate = (801 << 16) | 7;

    /// <summary>The middle of a cell at open sea.</summary>
    private static readonly ST_WORLD_POINT _openSea = new() { X = (79 * _cell) + (_cell / 2), Y = (114 * _cell) + (_cell / 2) };

    /// <summary>A point behind many obstacles, seen from <see cref="_openSea"/>.</summary>
    private static readonly ST_WORLD_POINT _farAway = new() { X = 163 * _cell, Y = 154 * _cell };

    /// <summary>A point three cells from the sky gate, which is an NPC.</summary>
    private static readonly ST_WORLD_POINT _besideSkyGate = new() { X = 7855, Y = 12528 - (3 * _cell) };

    [Fact]
    public void Island_continues_to_sail_after_a_restart_and_arrives_once()
    {
        using var player = new Player();
        var ownStates = player.Hear(MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        var island = player.Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        Assert.Equal((_self, EM_PLAYER_CASTLE_STATUS.ENone, _mainMap), (island.Info.BaseInfo.UserId, island.Status, island.MapType));
        var viewPoint = new ST_MAP_POINT { X = island.Info.StayPoint.X / _cell, Y = island.Info.StayPoint.Y / _cell };
        var target = player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = viewPoint }, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser)
            .PlayerCastleList.Select(other => other.Info.StayPoint).MaxBy(point => Distance(island.Info.StayPoint, point))!;

        Assert.Equal(0, player.Ask(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = target, ClientRetArg = _toOtherIsland, MoveSeqId = 4 }, MSG_RESP_MAP_PLAYER_CASTLE_MOVE.Parser).RetCode);
        var march = ownStates[^1];
        Assert.Equal((EM_PLAYER_CASTLE_STATUS.EMove, _toOtherIsland, 4), (march.Status, march.ClientRetArg, march.MoveSeqId));
        Assert.Equal(island.Info.StayPoint, march.PathList[0].Point);
        Assert.InRange(Distance(target, march.PathList[^1].Point), 2 * _cell, 5 * _cell); // the target is occupied, so the island stops beside it
        target = march.PathList[^1].Point;
        // An island sails 297 units per second. Lenth is in thousandths of a unit, and the times are in milliseconds.
        Assert.Equal(march.PathList[^1].Lenth / 297, march.MarchEndTm - march.MarchStartTm);

        player.Clock.Pass(2);
        player.RestartAndLogIn();
        Assert.Equal(march, ownStates[^1]);
        // A new march during another one begins at the island's current position.
        player.Ask(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = target, ClientRetArg = _toOtherIsland, MoveSeqId = 5 }, MSG_RESP_MAP_PLAYER_CASTLE_MOVE.Parser);
        Assert.InRange(Distance(island.Info.StayPoint, ownStates[^1].PathList[0].Point), 550, 600); // after two seconds

        var arrived = player.ReceiveAfter(6, MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        Assert.Equal((EM_PLAYER_CASTLE_STATUS.ENone, target, _toOtherIsland, 5), (arrived.Status, arrived.Info.StayPoint, arrived.ClientRetArg, arrived.MoveSeqId));
        var count = ownStates.Count;
        player.Tell(new MSG_REQUEST_MAP_SET_RET_ARG()); // deletes the purpose of the march
        player.Clock.Pass(60);
        player.RestartAndLogIn();
        Assert.Equal(count + 1, ownStates.Count);
        Assert.Equal((target, 0), (ownStates[^1].Info.StayPoint, ownStates[^1].ClientRetArg));
    }

    [Fact]
    public void Island_cannot_sail_or_jump_onto_land()
    {
        using var player = new Player();
        var ownStates = player.Hear(MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        var island = player.Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser).Info.StayPoint;
        // The islands of an NPC and of a guild, and a point outside the map.
        foreach (var invalidPoint in new[] { new ST_WORLD_POINT { X = (157 * _cell) + 5, Y = (145 * _cell) + 5 }, new ST_WORLD_POINT { X = 138 * _cell, Y = 155 * _cell }, new ST_WORLD_POINT { X = -5, Y = 40 } })
        {
            Assert.Equal((int)MapRetCode.Msg_Error_Map_Point, player.Ask(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = invalidPoint, ClientRetArg = _toOtherIsland, MoveSeqId = 1 }, MSG_RESP_MAP_PLAYER_CASTLE_MOVE.Parser).RetCode);
            Assert.Equal((EM_PLAYER_CASTLE_STATUS.ENone, island, 0, 1), (ownStates[^1].Status, ownStates[^1].Info.StayPoint, ownStates[^1].ClientRetArg, ownStates[^1].MoveSeqId));
            Assert.Equal((int)MapRetCode.Msg_Error_Map_Point, player.Ask(new MSG_REQUEST_MAP_JUMP { TargetPoint = invalidPoint, ClientRetArg = _jumpToSkyGate }, MSG_RESP_MAP_JUMP.Parser).RetCode);
        }

        var jumped = player.Ask(new MSG_REQUEST_MAP_JUMP { TargetPoint = _besideSkyGate, ClientRetArg = _jumpToSkyGate }, MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        Assert.Equal((EM_PLAYER_CASTLE_STATUS.ENone, _besideSkyGate, _jumpToSkyGate), (jumped.Status, jumped.Info.StayPoint, jumped.ClientRetArg));
        player.RestartAndLogIn();
        Assert.Equal((_besideSkyGate, 0), (ownStates[^1].Info.StayPoint, ownStates[^1].ClientRetArg));
    }

    [Fact]
    public void Islands_keep_away_from_treasures()
    {
        using var player = new Player();
        LetBjornFollow(player, _openSea);

        // Without the treasure, the server would move Bjorn's island to this position.
        var treasure = new ST_WORLD_POINT { X = _openSea.X - (2 * _cell), Y = _openSea.Y + (2 * _cell) };
        player.Server.Find(_self)!.Treasure = new() { PosX = (uint)treasure.X, PosY = (uint)treasure.Y };
        Assert.InRange(Distance(treasure, ExpelBjorn(player).Info.StayPoint), 2 * _cell, 5 * _cell);

        var island = player.Ask(new MSG_REQUEST_MAP_JUMP { TargetPoint = treasure }, MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        Assert.InRange(Distance(treasure, island.Info.StayPoint), 2 * _cell, 5 * _cell);
    }

    [Fact]
    public void Line_of_islands_is_behind_a_captain_who_has_jumped_to_an_npc()
    {
        using var player = new Player();
        LetBjornFollow(player, _besideSkyGate, _jumpToSkyGate); // the gate is above
        Assert.InRange(Distance(new() { X = _besideSkyGate.X, Y = _besideSkyGate.Y - _distanceInLine }, ExpelBjorn(player).Info.StayPoint), 0, 10);
    }

    [Fact]
    public void Island_that_leaves_a_sailing_line_lies_in_the_direction_of_the_captain()
    {
        using var player = new Player();
        LetBjornFollow(player, _openSea);
        player.Ask(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = _farAway }, MSG_RESP_MAP_PLAYER_CASTLE_MOVE.Parser);
        var path = player.Server.Map.Find(_self)!.PathList;
        Assert.True(path.Count > 2, "the path has no corner");
        Assert.Equal(path.Take(2), ExpelBjorn(player).PathList);
    }

    [Fact]
    public void Island_that_leaves_a_line_keeps_away_from_other_islands()
    {
        const ulong rowan = 1001; // a simulated player
        using var player = new Player();
        player.Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        using (player.Server.TakeTurn())
        {
            player.Server.Map.Jump(player.Server.Map.Find(rowan)!, new(_openSea.X - (_cell * 5 / 2) - 5, _openSea.Y + (_distanceInLine * 7 / 10)));
        }
        LetBjornFollow(player, _openSea);
        // At first, an island's line is above it to the left. Rowan's island is on a neighbouring cell of Bjorn's.
        var map = player.Server.Map;
        var endOfLine = new ST_WORLD_POINT { X = _openSea.X - (_distanceInLine * 7 / 10), Y = _openSea.Y + (_distanceInLine * 7 / 10) };
        Assert.InRange(Distance(endOfLine, map.Find(rowan)!.Info.StayPoint), _cell, 1.5 * _cell);

        Assert.InRange(Distance(ExpelBjorn(player).Info.StayPoint, map.Find(rowan)!.Info.StayPoint), _distanceInLine, 10 * _cell);
    }

    [Fact]
    public void Islands_do_not_lie_on_top_of_each_other()
    {
        const ulong rowan = 1001; // a simulated player
        using var player = new Player();
        player.Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        var map = player.Server.Map;
        Change(() => map.Jump(map.Find(rowan)!, new(_openSea.X, _openSea.Y)));
        Change(() => map.Follow(rowan, _bjorn));
        var behindRowan = new ST_WORLD_POINT { X = _openSea.X - (_distanceInLine * 7 / 10), Y = _openSea.Y + (_distanceInLine * 7 / 10) }; // Bjorn's island is there
        player.Ask(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = behindRowan }, MSG_RESP_MAP_PLAYER_CASTLE_MOVE.Parser);
        Assert.InRange(Distance(behindRowan, map.Find(_self)!.Info.StayPoint), 2 * _cell, 5 * _cell);
        Change(() => map.LeaveLine(_bjorn));

        player.Ask(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = new() { X = _openSea.X - (2 * _cell) + 40, Y = _openSea.Y } }, MSG_RESP_MAP_PLAYER_CASTLE_MOVE.Parser);
        Assert.InRange(Distance(_openSea, map.Find(_self)!.Info.StayPoint), 2 * _cell, 5 * _cell);

        // At first, an island's line is above it to the left, where Rowan's island is now. So Bjorn has to sail on when the player follows.
        Change(() =>
        {
            map.Jump(map.Find(_bjorn)!, new(_openSea.X + (3 * _cell), _openSea.Y - (3 * _cell)));
            map.Jump(map.Find(rowan)!, new(_openSea.X + _cell, _openSea.Y - _cell));
            map.Follow(_bjorn, _self);
        });
        player.Clock.Pass(30);
        Change(() => map.LeaveLine(_self)); // the island stays where it was in the line, because it has room there
        Assert.InRange(Distance(map.Find(_bjorn)!.Info.StayPoint, map.Find(_self)!.Info.StayPoint), _distanceInLine - 2, _distanceInLine + 2);

        void Change(Action action)
        {
            using (player.Server.TakeTurn()) // so that no other thread changes the map meanwhile
            {
                action();
            }
        }
    }

    [Fact]
    public void Map_view_shows_monsters_and_sailing_islands()
    {
        using var player = new Player();
        var start = player.Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser).Info.StayPoint;
        var viewPoint = new ST_MAP_POINT { X = start.X / _cell, Y = start.Y / _cell };

        player.Clock.Pass(1); // lets the monster lords appear
        var view = player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = viewPoint }, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser);
        Assert.Equal((viewPoint, 40, 40), (view.ViewPoint, view.ViewWidth, view.ViewHeight));
        Assert.Equal(9, view.PlayerCastleList.Count); // the player's island, and those of eight simulated players
        Assert.Equal(9, view.PlayerCastleList.Select(island => (island.Info.StayPoint.X / _cell, island.Info.StayPoint.Y / _cell)).Distinct().Count());
        Assert.Equal("HARB", view.PlayerCastleList.First(island => island.Info.BaseInfo.Name == "Bjorn").Info.GuildShortName);
        Assert.All(view.MonsterLordGuardList, guard => Assert.Contains(view.MonsterLordList, lord => lord.Id == guard.LordId));
        Assert.NotEmpty(view.MonsterLordGuardList);

        player.Server.AreSimulatedPlayersActive = true;
        var sailor = Assert.Single(player.ReceiveAfter(0.1, MSG_PUSH_MAP_EVENT.Parser).CastleMoveList);
        Assert.Equal(EM_PLAYER_CASTLE_STATUS.EMove, sailor.Status);

        // When the player looks elsewhere, the client is told to remove the sailing island. Without this message, the island would sail on there for ever.
        var removed = player.Hear(MSG_PUSH_MAP_RM_CACHE.Parser);
        var far = player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = new() { X = viewPoint.X + 50, Y = viewPoint.Y } }, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser);
        Assert.Equal(_self, Assert.Single(far.PlayerCastleList).Info.BaseInfo.UserId);
        Assert.Equal([sailor.Info.BaseInfo.UserId], Assert.Single(removed).PlayerCastleMoveIdList);
        player.Server.AreSimulatedPlayersActive = false;
        player.Clock.Pass(60);
        var back = player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = viewPoint }, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser);
        Assert.InRange(back.PlayerCastleList.Count, 8, 9); // a simulated player may hunt far away

        // An island leaves while the player doesn't look at the map. When the player returns, the client must remove it.
        var leaving = back.PlayerCastleList.Select(static island => island.Info.BaseInfo.UserId).First(static user => user != _self);
        player.Tell(new MSG_REQUEST_MAP_QUIT());
        player.Ask(new MSG_REQUEST_ACTIVE(), MSG_RESP_ACTIVE.Parser);
        using (player.Server.TakeTurn())
        {
            player.Server.Map.Jump(player.Server.Map.Find(leaving)!, new(_openSea.X, _openSea.Y));
        }
        removed.Clear();
        player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = viewPoint }, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser);
        Assert.Contains(leaving, Assert.Single(removed).PlayerCastleMoveIdList);
    }

    /// <summary>Lords, the strongest monsters, stay for about an hour and return ten minutes later, also while the servers are stopped.</summary>
    [Fact]
    public void Lords_have_returned_after_a_break()
    {
        const int returnSeconds = 600;
        using var player = new Player();
        player.Clock.Pass(1); // lets the servers save the lords
        var lordCount = player.Server.Map.Monsters.Lords.Count();
        player.Clock.SetAhead(5 * 3600);
        player.RestartAndLogIn();
        player.Clock.Pass(1); // lets the lords leave
        player.Clock.Pass(1); // and return
        var times = player.Server.Map.Monsters.Lords.Select(static lord => lord.LeavesAt).ToList();
        Assert.Equal(lordCount, times.Count);
        Assert.True(times.Max() - times.Min() > returnSeconds, "all lords will be away at the same time");
    }

    [Fact]
    public void Damage_to_lords_adds_up_and_is_rewarded_in_each_siege()
    {
        const int damage = 5000; // a point for each hundred; the first reward requires a hundred points
        using var player = new Player();
        var monsters = player.Server.Map.Monsters;
        for (var siege = 0; siege < 2; siege++)
        {
            player.Clock.Pass(monsters.Siege.OpensNext - player.Server.Clock.Seconds);
            AttackLord(isBeaten: false);
            AttackLord(isBeaten: false);
            Assert.Equal(2 * damage / 100, player.Ask(new MSG_REQUEST_MAP_MONSTER_SIEGE_IN_ACTIVE_UI(), MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI.Parser).SiegeScore);
            Assert.Equal(0, player.Ask(new MSG_REQUEST_MAP_MONSTER_SIEGE_GET_SCORE_REWARD { RewardIdx = 0 }, MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD.Parser).RetCode);
        }

        // A beaten lord returns with full health.
        var beaten = AttackLord(isBeaten: true);
        Assert.Equal(0, GetHealth());
        player.Clock.Pass(601);
        Assert.Equal(beaten.Kind.BossHp, GetHealth());

        Lord AttackLord(bool isBeaten)
        {
            player.Clock.Pass(1); // lets absent lords return
            using (player.Server.TakeTurn())
            {
                var lord = monsters.Lords.First();
                monsters.EndAttack(lord, _self, damage, isBeaten);
                return lord;
            }
        }

        long GetHealth() => (long)player.Ask(new MSG_REQUEST_MAP_MONSTER_LORD_INFO { MonsterId = beaten.Id }, MSG_RESP_MAP_MONSTER_LORD_INFO.Parser).MonsterHp;
    }

    [Fact]
    public void Guard_of_a_treasure_stays_when_the_time_for_digging_is_over()
    {
        const int digSeconds = 3600;
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        var treasure = player.Ask(new MSG_REQUEST_TREASURE_USE { Type = TREASURE_TYPE.TtTeam }, MSG_NOTICE_TREASURE.Parser).Data.Values.Single();
        player.Ask(new MSG_REQUEST_MAP_JUMP { TargetPoint = new() { X = (int)treasure.PosX, Y = (int)treasure.PosY } }, MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        player.Clock.Pass(digSeconds - 10);
        Assert.Equal(0, player.Ask(new MSG_REQUEST_TREASURE_OPEN { Id = (uint)treasure.Id }, MSG_RESP_TREASURE_OPEN.Parser).RetCode);
        player.Clock.Pass(120); // without the guard, the island would have sunk by now
        Assert.Single(player.Ask(new MSG_REQUEST_TREASURE_REFRESH(), MSG_NOTICE_TREASURE.Parser).Data);
    }

    [Fact]
    public void Captain_accepts_a_player_who_applies_to_the_team()
    {
        const int secondsUntilApplication = 41;
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.RestartAndLogIn();
        Assert.Equal(0, player.Ask(new MSG_REQUEST_MAP_TEAM_CREATE(), MSG_RESP_MAP_TEAM_CREATE.Parser).RetCode);
        player.Server.AreSimulatedPlayersActive = true;
        var applicant = player.ReceiveAfter(secondsUntilApplication, MSG_NOTICE_MAP_TEAM_APPLY_JOIN.Parser).User.UserId;
        Assert.Equal(0, player.Ask(new MSG_REQUEST_MAP_TEAM_APPLY_JOIN_DEAL { UserId = applicant }, MSG_RESP_MAP_TEAM_APPLY_JOIN_DEAL.Parser).RetCode);
    }

    [Fact]
    public void Levels_of_simulated_players_depend_on_the_players_level()
    {
        using var player = new Player();
        var atFirst = GetSimulatedPlayersLevels(player);
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.LogInAs(_self);
        Assert.True(GetSimulatedPlayersLevels(player).Min() > atFirst.Max());
        player.LogInAs(8); // a new player, whose level is low
        Assert.Equal(atFirst, GetSimulatedPlayersLevels(player));
    }

    [Fact]
    public void New_players_meet_no_strong_opponents_in_raids()
    {
        using var player = new Player();
        player.Ask(new MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON(), MSG_RESP_ARENA_PLUNDER_JOIN_SEASON.Parser);
        for (var raid = 0; raid < 4; raid++) // the opponents take turns
        {
            var fighters = player.Ask(new MSG_REQUEST_BATTLE { Type = (int)E_CombatType.Plunder }, MSG_RESP_BATTLE_DATA.Parser).Players;
            Assert.InRange(fighters[1].Power, 0, 2 * fighters[0].Power);
        }
    }

    [Fact]
    public void Guild_members_can_find_their_territory()
    {
        const ulong lanternHall = 3; // a guild that every player can join
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000); // guilds require a certain level
        Assert.NotEqual(0, player.Ask(new MSG_REQUEST_MAP_GUILD_LAND_POSITION(), MSG_RESP_MAP_GUILD_LAND_POSITION.Parser).RetCode);
        Assert.Equal(0, player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = lanternHall }, MSG_RESP_APPLY_JOIN_GUILD.Parser).RetCode);
        var point = player.Ask(new MSG_REQUEST_MAP_GUILD_LAND_POSITION(), MSG_RESP_MAP_GUILD_LAND_POSITION.Parser).StayPoint;

        player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = point }, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser);
        var territory = player.ReceiveAfter(0.1, MSG_PUSH_MAP_EVENT.Parser).GuildList.Single(guild => guild.GuildId == lanternHall);
        Assert.Equal((point, "Lantern Hall", 1), (territory.GuildPoint, territory.Build.Name, territory.Build.Data[0].IndexId));

        var removed = player.Hear(MSG_PUSH_MAP_RM_CACHE.Parser);
        player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = new() { X = point.X + 50, Y = point.Y } }, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser);
        Assert.Contains(lanternHall, Assert.Single(removed).GuildIdList);
    }

    /// <summary>Lets the player's island jump to a point, and Bjorn's island follow it.</summary>
    /// <param name="purpose">The purpose of the jump, 0 for none.</param>
    private static void LetBjornFollow(Player player, ST_WORLD_POINT point, int purpose = 0)
    {
        player.Clock.Pass(player.Server.Map.Monsters.Siege.OpensNext - 300 - player.Server.Clock.Seconds); // until no siege is open, whose monsters could be in the way
        player.RestartAndLogIn();
        player.Give(ResourceType.RT_AccountExp, 1_000_000); // teams require a certain level
        player.Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        player.Ask(new MSG_REQUEST_MAP_JUMP { TargetPoint = point, ClientRetArg = purpose }, MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        player.Ask(new MSG_REQUEST_MAP_TEAM_INVITE { TargetUserId = _bjorn }, MSG_RESP_MAP_TEAM_INVITE.Parser);
        player.Clock.Pass(3); // Bjorn joins the team
        player.Clock.Pass(4); // and follows
        Assert.Single(player.Server.Map.Find(_self)!.TeamSnakeList);
    }

    /// <summary>Removes Bjorn from the player's team. Returns the record of his island.</summary>
    private static MSG_PUSH_MAP_PLAYER_CASTLE_STATE ExpelBjorn(Player player)
    {
        player.Ask(new MSG_REQUEST_MAP_TEAM_KICK_OUT { TargetUserId = _bjorn }, MSG_RESP_MAP_TEAM_KICK_OUT.Parser);
        return player.Server.Map.Find(_bjorn)!;
    }

    private static IEnumerable<int> GetSimulatedPlayersLevels(Player player)
    {
        const ulong firstSimulatedPlayer = 1001;
        var start = player.Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser).Info.StayPoint;
        var viewPoint = new ST_MAP_POINT { X = start.X / _cell, Y = start.Y / _cell };
        return player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = viewPoint }, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser).PlayerCastleList
            .Select(static island => island.Info.BaseInfo).Where(static island => island.UserId >= firstSimulatedPlayer).OrderBy(static island => island.UserId).Select(static island => island.Lvl);
    }

    private static double Distance(ST_WORLD_POINT one, ST_WORLD_POINT other) => Math.Sqrt(Math.Pow(one.X - other.X, 2) + Math.Pow(one.Y - other.Y, 2));
}
