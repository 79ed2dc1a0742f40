using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <content>The part of the world map for what simulated players do there.</content>
internal sealed partial class WorldMap
{
    /// <summary>Seconds from the announcement of an attack on a player to the battle.</summary>
    public const int AttackWarningSeconds = 3;

    /// <summary>When the next simulated player sets sail, in milliseconds of the server clock.</summary>
    private long _nextDeparture;

    /// <summary>When simulated players begin to attack monsters, in milliseconds of the server clock; 0 before the first has sailed.</summary>
    private long _firstAttack;

    /// <summary>Sets whether others can challenge a player to a duel.</summary>
    public void SetAcceptsDuels(ulong user, bool acceptsDuels)
    {
        if (Find(user) is { } island && island.Info.IsPvp != acceptsDuels)
        {
            Change(island, changed => changed.Info.IsPvp = acceptsDuels);
            if (FindFollowedIsland(user) is { } captain)
            {
                Change(captain, changed => changed.TeamSnakeList[IndexOf(changed, user)].IsPvp = acceptsDuels);
            }
        }
    }

    /// <summary>Lets every third simulated player accept duels while they have no team, and the others refuse them.</summary>
    private void LetSimulatedPlayersAcceptDuels()
    {
        foreach (var (index, simulatedPlayer) in _server.SimulatedPlayers.All.Index())
        {
            var id = simulatedPlayer.Role.UserId;
            SetAcceptsDuels(id, index % 3 == 1 && _server.Teams.Of(id) == null);
        }
    }

    /// <summary>Now and then lets a simulated player attack a monster, or sail to a place near the cell where the island first appeared.</summary>
    private void LetSimulatedPlayersSail()
    {
        var now = _server.Clock.Milliseconds;
        if (!_server.AreSimulatedPlayersActive || now < _nextDeparture)
        {
            return;
        }
        const int minPause = 10_000; // these times are in milliseconds
        const int maxPause = 30_000;
        const int timeWithoutAttacks = 60_000;
        _nextDeparture = now + Random.Shared.Next(minPause, maxPause);
        _firstAttack = _firstAttack == 0 ? now + timeWithoutAttacks : _firstAttack;
        var simulatedPlayer = ChooseSailor();
        if (Find(simulatedPlayer.Role.UserId) is not { Status: EM_PLAYER_CASTLE_STATUS.ENone } island || FindStartCell(simulatedPlayer) is not { } startCell)
        {
            return;
        }
        if (now >= _firstAttack && Random.Shared.Next(2) == 0 && SailToNearbyMonster(island))
        {
            return;
        }
        SailNear(island, startCell);
    }

    /// <summary>Lets a simulated player sail to a cell or, if the cell isn't free, to a place near it.</summary>
    private void SailNear(CastleState island, (int X, int Y) cell)
    {
        const int minDistance = 3; // in cells
        const int maxDistance = 9;
        var goal = cell;
        for (var tries = 20; tries > 0; tries--)
        {
            if (goal != SeaChart.CellOf(PositionOf(island)) && IsCellFree(goal, island.Info.BaseInfo.UserId) && Sail(island, SeaChart.MiddleOf(goal)) == MapRetCode.Msg_Error_Map_None)
            {
                return;
            }
            goal = CellTowards(cell, Random.Shared.NextDouble() * Math.Tau, Random.Shared.Next(minDistance, maxDistance));
        }
    }

    /// <summary>
    /// Chooses a simulated player who is about as strong as the player, and sends them to the player's island for a duel. Returns the id of the simulated
    /// player and the seconds until the arrival; null if none is free.
    /// </summary>
    public (ulong User, double Seconds)? SendChallenger(PlayerState player)
    {
        const int candidateCount = 3;
        if (!_server.AreSimulatedPlayersActive || Find(player.Role.UserId) is not { } playerIsland)
        {
            return null;
        }
        var candidates = _server.SimulatedPlayers.All.Where(simulatedPlayer => IsFree(simulatedPlayer.Role.UserId))
            .OrderBy(simulatedPlayer => Math.Abs((long)simulatedPlayer.Power.Power - (long)player.Power.Power)).Take(candidateCount).ToArray();
        if (candidates.Length == 0)
        {
            return null;
        }
        var challenger = Random.Shared.GetItems(candidates, 1)[0].Role.UserId;
        // The search skips the first cell, where the player's island is.
        var freeCell = FindFreeCell(SeaChart.CellOf(PositionOf(playerIsland)), cell => IsCellFree(cell, challenger), first: 1);
        Sail(Find(challenger)!, SeaChart.MiddleOf(freeCell));
        return (challenger, Math.Max(0, Find(challenger)!.MarchEndTm - _server.Clock.Milliseconds) / 1000.0);

        bool IsFree(ulong user) =>
            _server.IsOnline(user) && _server.Teams.Of(user) == null && !_targets.ContainsKey(user)
            && Find(user) is { Status: EM_PLAYER_CASTLE_STATUS.ENone, Info.IsPvp: false } island && island.MapType == playerIsland.MapType;
    }

    /// <summary>
    /// Shows for a few seconds that a simulated player is about to attack a player. Returns false if the attacker is in a battle, or more than 10 cells away
    /// from the player's island.
    /// </summary>
    public bool AnnounceAttack(ulong attacker, ulong player)
    {
        const int maxDistance = 10; // in cells
        if (Find(attacker) is not { Status: <= EM_PLAYER_CASTLE_STATUS.EMove } island || Find(player) is not { } playerIsland)
        {
            return false;
        }
        var position = PositionOf(island);
        if (!IsNearIsland(SeaChart.CellOf(position), playerIsland, maxDistance))
        {
            return false;
        }
        Change(island, changed =>
        {
            SetIdleAt(changed, position);
            changed.Status = EM_PLAYER_CASTLE_STATUS.EAtkPlayerPrepare;
            changed.StatusValue = player;
            changed.MarchEndTm = _server.Clock.Milliseconds + (AttackWarningSeconds * 1000); // Update then ends the preparation
        });
        return true;
    }

    /// <summary>Chooses the simulated player who sails next. Those who accept duels stay where they are.</summary>
    private PlayerState ChooseSailor()
    {
        var simulatedPlayers = _server.SimulatedPlayers.All
            .Where(simulatedPlayer => _server.IsOnline(simulatedPlayer.Role.UserId) && Find(simulatedPlayer.Role.UserId) is not { Info.IsPvp: true }).ToArray();
        var captains = Array.FindAll(simulatedPlayers, simulatedPlayer => Find(simulatedPlayer.Role.UserId)?.TeamSnakeList.Count > 0);
        return Random.Shared.GetItems(captains.Length > 0 && Random.Shared.Next(2) == 0 ? captains : simulatedPlayers, 1)[0];
    }
}
