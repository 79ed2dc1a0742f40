using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>The borderland: a separate map on which the player and simulated players attack each other.</summary>
internal sealed class BorderlandArea : SeparateMapArea
{
    /// <summary>Shortest time of a search for opponents. The longest is twice that.</summary>
    private const int _minSearchSeconds = 5;

    private const int _secondsOpen = 600;

    /// <summary>Seconds for which nobody attacks the player after the arrival, and after each battle.</summary>
    private const int _secondsOfPeace = 60;

    /// <summary>Row of droplist.json with the reward for a victory.</summary>
    private const int _rewardRow = 8;

    /// <summary>Number of victories a day that bring a reward. A text at the entrance of the borderland says the same number.</summary>
    private const int _rewardsADay = 5;

    /// <summary>The simulated players whom the player has beaten during this visit. They don't come back.</summary>
    private readonly HashSet<ulong> _beatenPlayers = [];

    /// <summary>When simulated players can attack the player again, in seconds of the server clock.</summary>
    private long _endOfPeace;

    public BorderlandArea(Session session, GameServer server)
        : base(session, server, EM_MAP_TYPE.EMapTypePvp, "PVPMapObstacles")
    {
        On<MSG_REQUEST_PVP_MAP_MATCH>(SearchOpponents);
        On<MSG_REQUEST_PVP_MAP_MATCH_CANCEL>(_ => CancelSearch());
        On<MSG_REQUEST_MAP_PVP_EXIT>(_ => Close());
    }

    /// <summary>Whether the player looks at the map and isn't in a battle, and so can be attacked.</summary>
    private bool CanBeAttacked => !Session.Map.IsAway && !Battles.IsBusy;

    /// <summary>Whether the player waits until opponents are found.</summary>
    public bool IsSearching { get; private set; }

    protected override IEnumerable<ulong> Candidates => base.Candidates.Where(user => !_beatenPlayers.Contains(user));

    protected override IMessage ExitMessage => new MSG_RESP_MAP_PVP_EXIT();

    /// <summary>Begins a battle with another island. Refuses if that island is already in a battle.</summary>
    protected override void AttackIsland(ulong user)
    {
        if (Islands.GetValueOrDefault(user) is not { Status: <= EM_PLAYER_CASTLE_STATUS.EMove }) // the island has left, or is in a battle
        {
            Send(new MSG_RESP_MAP_ATK_PLAYER { RetCode = (int)MapRetCode.Msg_Error_Map_TargetPlayerCastleStatueNotNone });
            return;
        }
        if (Battles.Attack(E_CombatType.PVP, user) is { } battle)
        {
            Target = user;
            battle.GetReward = () => Player.Prizes.TryTake(E_CombatType.PVP, _rewardsADay, Clock.Today) ? [.. ItemArea.RollDropList(Tables, _rewardRow)] : [];
            battle.Resumed = Islands.Clear; // a player who returns to this battle after a new login is no longer in the borderland
            battle.Ended = (hasWon, _) =>
            {
                Target = 0;
                _endOfPeace = Clock.Seconds + _secondsOfPeace;
                if (hasWon)
                {
                    _beatenPlayers.Add(user);
                    Remove(user);
                }
            };
        }
    }

    /// <summary>Lets a simulated player attack the player, attack another simulated player, or sail to another place.</summary>
    protected override void LetAct(ReadOnlySpan<ulong> idlePlayers)
    {
        if (Session.Map.IsAway) // the player is still in a battle, or reads its result
        {
            _endOfPeace = Clock.Seconds + _secondsOfPeace;
        }
        var isPlayerSailing = Islands[OwnId].Status == EM_PLAYER_CASTLE_STATUS.EMove;
        if (Server.AreSimulatedPlayersActive && CanBeAttacked && !isPlayerSailing && Clock.Seconds >= _endOfPeace)
        {
            AttackPlayer(idlePlayers[0]);
        }
        else if (Server.AreSimulatedPlayersActive && idlePlayers is [var attacker, var victim, ..] && Random.Shared.Next(4) == 0)
        {
            Fight(attacker, victim);
        }
        else
        {
            SailSomewhere(idlePlayers[0]);
        }
    }

    private void SearchOpponents(MSG_REQUEST_PVP_MAP_MATCH request)
    {
        var result = Server.Teams.Of(OwnId) != null ? MapRetCode.Msg_Error_Map_PlayerInTeam : MapRetCode.Msg_Error_Map_None;
        var waitingPlayers = Random.Shared.Next(1, SimulatedPlayerCount); // an invented number, which the client posts in the chat
        Send(new MSG_RESP_PVP_MAP_MATCH { RetCode = (int)result, Type = request.Type, CurCnt = waitingPlayers });
        if (result == MapRetCode.Msg_Error_Map_None && !IsSearching)
        {
            IsSearching = true;
            Later(_minSearchSeconds + Random.Shared.Next(_minSearchSeconds), OpenWhenFree);
        }
    }

    private void CancelSearch()
    {
        IsSearching = false;
        Send(new MSG_RESP_PVP_MAP_MATCH_CANCEL());
    }

    /// <summary>
    /// Ends the search for opponents, and opens the borderland. While the player isn't on the world map or is in a battle, the search goes on.
    /// </summary>
    private void OpenWhenFree()
    {
        if (!IsSearching)
        {
            return;
        }
        IsSearching = false; // otherwise, Session.IsFree would always be false
        if (!Session.IsFree)
        {
            IsSearching = true;
            Later(_minSearchSeconds, OpenWhenFree);
            return;
        }
        _endOfPeace = Clock.Seconds + _secondsOfPeace;
        _beatenPlayers.Clear();
        OpenMap(_secondsOpen, new MSG_PUSH_MAP_PVP_INFO { RoomStartTm = Clock.Seconds, RoomEndTm = Clock.Seconds + _secondsOpen });
    }

    /// <summary>
    /// Lets a simulated player sail to the player, announce an attack, and begin it. The attack is dropped if the player has sailed on, or if either of them
    /// is in a battle by then. Another simulated player can then attack at once.
    /// </summary>
    private void AttackPlayer(ulong attacker)
    {
        var endOfPeace = _endOfPeace = Clock.Seconds + _secondsOfPeace; // nobody else attacks the player meanwhile
        var secondsUntilArrival = SailToPlayer(attacker);
        Later(secondsUntilArrival, () =>
        {
            if (CanBeAttacked && Islands.GetValueOrDefault(attacker) is { Status: <= EM_PLAYER_CASTLE_STATUS.EMove } island && HasReachedPlayer(island))
            {
                PlaceIsland(attacker, PositionOf(island)); // stops the attacker, who may have set out again in this moment
                SetStatus(attacker, EM_PLAYER_CASTLE_STATUS.EAtkPlayerPrepare, OwnId); // the client tells the player
                Later(WorldMap.AttackWarningSeconds, () => BeginAnnouncedAttack(attacker, endOfPeace));
            }
            else
            {
                EndPeace(endOfPeace);
            }
        });
    }

    private void BeginAnnouncedAttack(ulong attacker, long endOfPeace)
    {
        if (Islands.GetValueOrDefault(attacker) is { Status: EM_PLAYER_CASTLE_STATUS.EAtkPlayerPrepare } island)
        {
            PlaceIsland(attacker, PositionOf(island)); // ends the preparation
            if (CanBeAttacked && HasReachedPlayer(island))
            {
                AttackIsland(attacker); // the battle is the same as if the player had attacked
                return;
            }
        }
        EndPeace(endOfPeace);
    }

    /// <summary>Ends the peace that began with an attack. Does nothing if another one has begun since, such as that after a battle.</summary>
    /// <param name="endOfPeace">When the peace would end, in seconds of the server clock.</param>
    private void EndPeace(long endOfPeace)
    {
        if (_endOfPeace == endOfPeace)
        {
            _endOfPeace = 0;
        }
    }

    /// <summary>Lets two simulated players fight for a while. The weaker one then leaves the borderland.</summary>
    private void Fight(ulong attacker, ulong victim)
    {
        const int fightSeconds = 10;
        SetStatus(attacker, EM_PLAYER_CASTLE_STATUS.EAtkPlayer, victim);
        SetStatus(victim, EM_PLAYER_CASTLE_STATUS.EBeAtk, attacker);
        Later(fightSeconds, () =>
        {
            if (Islands.ContainsKey(attacker) && Islands.ContainsKey(victim))
            {
                var attackerWins = Server.Find(attacker)!.Power.Power >= Server.Find(victim)!.Power.Power;
                var (winner, loser) = attackerWins ? (attacker, victim) : (victim, attacker);
                PlaceIsland(winner, PositionOf(Islands[winner])); // in the same place, but no longer in a battle
                Remove(loser);
            }
        });
    }

    private void SetStatus(ulong user, EM_PLAYER_CASTLE_STATUS status, ulong enemy)
    {
        var island = Islands[user] = Islands[user].Clone();
        island.Status = status;
        island.StatusValue = enemy;
        if (status == EM_PLAYER_CASTLE_STATUS.EBeAtk)
        {
            island.BeAtkPlayerList.Add(enemy);
        }
        Send(island);
    }
}
