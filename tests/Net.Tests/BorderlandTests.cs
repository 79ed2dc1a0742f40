using BattleServerMsg;
using LoginMsg;
using MapMsg;

namespace Vantor.Net.Tests;

/// <summary>Tests the local game server's borderland, a map on which players attack each other.</summary>
public sealed class BorderlandTests : IDisposable
{
    private const ulong _self = 7;

    /// <summary>Size of a cell of the map, in the units of positions.</summary>
    private const int _cell = 99;

    /// <summary>Both coordinates of the cell in the middle of the map.</summary>
    private const int _middle = 100;

    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Island_stops_two_or_three_cells_away_from_another_island()
    {
        var ownStates = _player.Hear(MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        var islands = Enter();
        var target = islands.First(static island => island.Info.BaseInfo.UserId != _self).Info.StayPoint;
        var beside = new ST_WORLD_POINT { X = target.X + _cell, Y = target.Y };
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = beside }, MSG_RESP_MAP_PLAYER_CASTLE_MOVE.Parser).RetCode);
        var goal = ownStates[^1].PathList[^1].Point;
        // Islands on neighbouring cells would overlap, so the island stops two or three cells away.
        Assert.InRange(Math.Max(Math.Abs((goal.X / _cell) - (target.X / _cell)), Math.Abs((goal.Y / _cell) - (target.Y / _cell))), 2, 3);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void Simulated_players_attack_the_player_after_a_minute(int distanceFromMiddle)
    {
        Enter();
        SailTo(_middle, _middle + distanceFromMiddle);
        var battles = _player.Hear(MSG_RESP_BATTLE_DATA.Parser);
        _player.Server.AreSimulatedPlayersActive = true;
        _player.Clock.Pass(50);
        Assert.Empty(battles);
        for (var tries = 0; battles.Count == 0 && tries < 20; tries++)
        {
            _player.Clock.Pass(5);
            _player.Ask(new MSG_REQUEST_ACTIVE(), MSG_RESP_ACTIVE.Parser);
        }
        Assert.Equal(_self, Assert.Single(battles).InitiatorId); // in the battle, the player is the attacker even if a simulated player began it
    }

    [Fact]
    public void Player_who_sails_away_from_an_attacker_is_soon_attacked_again()
    {
        Enter();
        var states = _player.Hear(MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        _player.Server.AreSimulatedPlayersActive = true;
        Assert.InRange(CountSecondsUntilAttack(), 50, 120);
        SailTo(_middle, _middle + 20);
        Assert.InRange(CountSecondsUntilAttack(), 1, 40);

        // Returns the seconds until a simulated player announces an attack on the player; at most 200.
        int CountSecondsUntilAttack()
        {
            states.Clear();
            var seconds = 0;
            while (seconds < 200 && !states.Exists(static island => island is { Status: EM_PLAYER_CASTLE_STATUS.EAtkPlayerPrepare, StatusValue: _self }))
            {
                _player.Clock.Pass(1);
                _player.Ask(new MSG_REQUEST_ACTIVE(), MSG_RESP_ACTIVE.Parser);
                seconds++;
            }
            return seconds;
        }
    }

    /// <summary>Lets the player's island sail to a cell.</summary>
    private void SailTo(int x, int y)
    {
        var target = new ST_WORLD_POINT { X = (x * _cell) + (_cell / 2), Y = (y * _cell) + (_cell / 2) };
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = target }, MSG_RESP_MAP_PLAYER_CASTLE_MOVE.Parser).RetCode);
    }

    /// <summary>Enters the borderland and returns the islands there.</summary>
    private IEnumerable<MSG_PUSH_MAP_PLAYER_CASTLE_STATE> Enter()
    {
        var view = new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = new() { X = _middle, Y = _middle } };
        _player.Ask(view, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser);
        _player.Ask(new MSG_REQUEST_PVP_MAP_MATCH(), MSG_RESP_PVP_MAP_MATCH.Parser);
        _player.ReceiveAfter(10, MSG_PUSH_MAP_PVP_INFO.Parser);
        _player.Tell(new MSG_REQUEST_MAP_QUIT()); // leaves the main world map, as the client does before it shows the borderland
        return _player.Ask(view, MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser).PlayerCastleList;
    }
}
