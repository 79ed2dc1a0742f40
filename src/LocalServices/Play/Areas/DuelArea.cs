using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>Duels between players who have met on the world map. Players can't lose anything in them.</summary>
internal sealed class DuelArea : Area
{
    private readonly WorldMap _map;
    private readonly Teams _teams;

    /// <summary>Number of times that the player has turned duels on or off. Challengers who were scheduled before the last change don't come.</summary>
    private int _switchCount;

    public DuelArea(Session session, GameServer server)
        : base(session)
    {
        _map = server.Map;
        _teams = server.Teams;
        On<MSG_REQUEST_MAP_PVP>(request =>
        {
            var acceptsDuels = request.IsPvp && _teams.Of(OwnId) == null;
            _map.SetAcceptsDuels(OwnId, acceptsDuels);
            Send(new MSG_RESP_MAP_PVP { IsPvp = acceptsDuels });
            Session.Map.SendOwnIsland();
            ScheduleChallenger(++_switchCount);
        });
        On<MSG_REQUEST_MAP_ATK_PLAYER>(request => ChallengePlayer(request.TargetUserId));
    }

    public override void Enter()
    {
        if (_teams.Of(OwnId) != null)
        {
            // Nobody can challenge players in a team. The saved data of older versions can still say that such a player accepts duels.
            _map.SetAcceptsDuels(OwnId, acceptsDuels: false);
        }
        ScheduleChallenger(_switchCount);
    }

    /// <summary>Lets simulated players come for a duel now and then, as long as the player accepts duels.</summary>
    /// <param name="pause">Shortest time until a simulated player sets out, in seconds. The longest is twice that.</param>
    private void ScheduleChallenger(int switchCount, int pause = 20)
    {
        Later(Random.Shared.Next(pause, 2 * pause), () =>
        {
            if (switchCount != _switchCount || _map.Find(OwnId) is not { Info.IsPvp: true })
            {
                return;
            }
            if (Session.IsFree && _map.SendChallenger(Player) is var (challenger, seconds))
            {
                Later(seconds, () => AnnounceDuel(switchCount, challenger));
            }
            else
            {
                ScheduleChallenger(switchCount);
            }
        });
    }

    /// <summary>Tells the player that a challenger has arrived. The duel begins a moment later.</summary>
    private void AnnounceDuel(int switchCount, ulong challenger)
    {
        if (CanBeginDuel(switchCount) && _map.AnnounceAttack(challenger, OwnId))
        {
            Later(WorldMap.AttackWarningSeconds, () => BeginDuel(switchCount, challenger));
        }
        else
        {
            ScheduleChallenger(switchCount);
        }
    }

    private void BeginDuel(int switchCount, ulong challenger)
    {
        const int restSeconds = 120;
        if (CanBeginDuel(switchCount))
        {
            Battles.Attack(E_CombatType.PVP, target: challenger); // the player attacks, even in a duel that the challenger has begun
        }
        ScheduleChallenger(switchCount, restSeconds);
    }

    private bool CanBeginDuel(int switchCount) =>
        switchCount == _switchCount && Session.IsFree && _map.Find(OwnId) is { Info.IsPvp: true, Status: EM_PLAYER_CASTLE_STATUS.ENone };

    private void ChallengePlayer(ulong user)
    {
        var island = _map.Find(user);
        var refusal = island?.Info switch
        {
            _ when _map.FindFollowedIsland(OwnId) != null => MapRetCode.Msg_Error_Map_PlayerIsInSnakeTeam,
            { IsPvp: true } info when info.InvincibleEndTm <= Clock.Seconds => MapRetCode.Msg_Error_Map_None,
            { IsPvp: true } => MapRetCode.Msg_Error_Map_Invincible,
            _ => MapRetCode.Msg_Error_Map_PlayerNotPVP,
        };
        if (refusal == MapRetCode.Msg_Error_Map_None)
        {
            Battles.Attack(E_CombatType.PVP, target: user);
            return;
        }
        Send(new MSG_RESP_MAP_ATK_PLAYER { RetCode = (int)refusal });
    }
}
