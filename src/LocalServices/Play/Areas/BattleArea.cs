using BattleServerMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>
/// The battle in which the player is: against a dungeon (an island from the design tables), another player's island, or heroes in an arena. The client
/// computes the battle and its result. The server starts the battle, tells the client which frames (steps of the battle) to compute, and pays the rewards.
/// </summary>
/// <remarks>
/// <list type="number">
/// <item>An area calls <see cref="Begin(Battle)"/> or <see cref="Attack"/>. The client loads the battlefield.</item>
/// <item>The client asks for the start. From then on, <see cref="Update"/> regularly confirms the next frames, so that the client computes them.</item>
/// <item>The client reports the result, and the server answers with the rewards.</item>
/// <item>If the time is over before that, the server ends the battle as lost. The client then only reports the damage, within a few seconds.</item>
/// </list>
/// </remarks>
internal sealed partial class BattleArea : Area
{
    /// <summary>All sides from which a player can attack, as bits: bit 2 is left, 3 up, 4 right, 5 down.</summary>
    public const int AllAttackSides = 0b111100;

    /// <summary>The sides near the camera: left and down, as in <see cref="AllAttackSides"/>. On the far sides, the enemy's island hides a part of the battle.</summary>
    public const int NearAttackSides = 0b100100;

    /// <summary>Time limit of a battle between players, in milliseconds. The client uses the same limit for replays.</summary>
    public const long PlayerBattleMilliseconds = 120_000;

    private ulong _lastBattleId;
    private Battle? _battle;

    /// <summary>Id of the last battle whose result was sent to the client; null for none.</summary>
    private ulong? _lastResultId;

    public BattleArea(Session session, GameServer server)
        : base(session)
    {
        _simulatedPlayers = server.SimulatedPlayers;
        _raidOpponentIndex = Player.GoalCounts.GetValueOrDefault((int)Goal.RaidsWon) - 1; // the number of won raids decides who is the first opponent after a login
        // These requests lead the player into a battle.
        On<MSG_REQUEST_DUPLICATE_BATTLE>(request => Begin(E_CombatType.Dungeon, request.DuplicateId, getReward: static () => [])); // without a reward
        On<MSG_REQUEST_BATTLE>(request => Attack((E_CombatType)request.Type, request.TargetId));
        On<MSG_REQUEST_BATTLE_CHANGE_TARGET>(_ => ReplaceRaidOpponent());
        // These start the battle.
        On<MSG_REQUEST_BATTLE_START>(StartBattle);
        On<MSG_REQUEST_BATTLE_START_ARENA>(StartShowdown);
        On<MSG_REQUEST_BATTLE_READY>(ConfirmStart);
        // These come during the battle and at its end.
        On<MSG_REQUEST_PLAYER_ACTION>(request => Find(request.BattleId)?.AddAction(request));
        On<MSG_REQUEST_SYNC_CURRENT_FPS>(RepeatMissedFrames);
        On<MSG_REQUEST_BATTLE_END>(ReceiveResult);
    }

    /// <summary>The battle that the player prepares or fights; null if there is none.</summary>
    public Battle? Current => _battle;

    /// <summary>Whether the player prepares or fights a battle whose time isn't over.</summary>
    public bool IsBusy => _battle is { HasTimedOut: false } battle && Clock.Milliseconds < battle.Deadline;

    /// <summary>Whether a battle has started and its time isn't over.</summary>
    public bool IsUnderWay => IsBusy && _battle!.StartedAt > 0;

    /// <summary>Returns the damage that the player has done to the enemies' cores since the battle began.</summary>
    public static long DamageBy(PlayerState player, MSG_REQUEST_BATTLE_END request) => request.DefCoreDamage.ElementAtOrDefault(request.PlayerIds.IndexOf(player.Role.UserId));

    /// <summary>Leads the player into a battle against a dungeon. The caller checks beforehand whether this is allowed.</summary>
    /// <param name="getReward">Called when the player has won; returns the reward.</param>
    /// <param name="sides">The sides from which the player can attack, as in <see cref="AllAttackSides"/>.</param>
    /// <param name="addToResult">Called at the end: adds to the message that tells the player the result.</param>
    public void Begin(E_CombatType kind, int dungeonId, Func<IReadOnlyCollection<QuestReward>> getReward, int sides = NearAttackSides, Action<MSG_RESP_BATTLE_END>? addToResult = null)
    {
        if (Prepare(kind, dungeonId, sides) is { } battle)
        {
            battle.GetReward = getReward;
            battle.AddToResult = addToResult ?? battle.AddToResult;
            Begin(battle);
        }
        else
        {
            Send(ReplyFor(kind, id: 0, BATTLE_ERROR_TYPE.EtNoExist));
        }
    }

    /// <summary>Creates a battle against a dungeon without telling the player. Returns null if there is no such dungeon.</summary>
    public Battle? Prepare(E_CombatType kind, int dungeonId, int sides = NearAttackSides) =>
        Tables.Get<DungeonInfoList>()._List.TryGetValue(dungeonId, out var dungeon)
            ? new Battle(NewId(), kind, Participants.Attacker(Player, Tables), Participants.Defender(dungeon, Tables), dungeon.LimitTime, sides)
            : null;

    public ulong NewId() => ++_lastBattleId;

    /// <summary>Leads the player into a battle, and out of an earlier one. The battle only starts when the client asks for it.</summary>
    public void Begin(Battle battle)
    {
        Leave();
        _battle = battle;
        Session.Map.LeaveForBattle();
        Send(new MSG_RESP_PREPARE_BATTLE { BattleType = (uint)battle.Kind });
        SendBattle(ReplyFor(battle.Kind, battle.Id, BATTLE_ERROR_TYPE.EtNone));
    }

    /// <summary>
    /// Lets allies join the battle as soon as it starts, each from another side. The first comes from the side opposite to the player's.
    /// </summary>
    public void AddAllies(Battle battle, IEnumerable<PlayerState> allies)
    {
        battle.Started = () =>
        {
            var opposite = battle.Side < 4 ? battle.Side + 2 : battle.Side - 2; // the sides are 2 to 5: left, up, right, down
            // First the opposite side, then far sides before near ones.
            var sides = Enumerable.Range(2, 4).Where(side => side != battle.Side).OrderBy(side => side != opposite).ThenBy(static side => (NearAttackSides & (1 << side)) != 0);
            foreach (var (index, (ally, side)) in allies.Zip(sides).Index())
            {
                Send(battle.Join(Participants.Companion(ally, Tables, index + 1, side)));
            }
        };
    }

    /// <summary>Confirms the next frames to the client, and ends the battle when its time is over. Returns whether a battle has ended.</summary>
    public bool Update()
    {
        if (_battle is not { HasTimedOut: false } battle)
        {
            return false;
        }
        if (Clock.Milliseconds >= battle.Deadline)
        {
            EndByTimeout(battle);
            return true;
        }
        if (battle.StartedAt != 0)
        {
            Send(battle.ConfirmFrames(Clock.Milliseconds));
        }
        return false;
    }

    /// <summary>Takes over the battle of the player's earlier session after a new login.</summary>
    public void TakeOver(BattleArea earlier)
    {
        _battle = earlier._battle;
        _lastBattleId = earlier._lastBattleId;
    }

    /// <summary>
    /// Leads the player back into the battle after a new login, once the island is loaded. If the battle's time is over, it is lost.
    /// </summary>
    public void Resume()
    {
        if (IsUnderWay)
        {
            _battle!.IsResumed = true;
            Send(new MSG_RESP_PREPARE_BATTLE { BattleType = (uint)_battle.Kind });
            SendBattle(ReplyFor(_battle.Kind, _battle.Id, BATTLE_ERROR_TYPE.EtNone));
            _battle.Resumed();
            Send(_battle.DescribeConfirmedFrames(1));
        }
        else if (_battle is { StartedAt: > 0 })
        {
            Abandon(); // its time was over before the player returned
        }
    }

    /// <summary>Takes the player out of the battle, which doesn't count as won. Does nothing if there is no battle.</summary>
    public void Leave() => Leave(hasWon: false, coreDamage: 0);

    /// <summary>Ends the battle of a player who has disconnected or hasn't returned in time. If it has started, it is lost.</summary>
    public void Abandon()
    {
        _battle?.GiveUp();
        Leave();
    }

    /// <summary>Creates the answer that begins or refuses a battle. Some kinds of battles have their own message.</summary>
    private static IMessage ReplyFor(E_CombatType kind, ulong id, BATTLE_ERROR_TYPE error) => kind switch
    {
        E_CombatType.Monster or E_CombatType.GuildMonster => new MSG_RESP_BATTLE_MAP_MOSTER { BattleId = id, Type = (int)kind, Error = error },
        E_CombatType.HomeLand_Defense => new MSG_RESP_HOMELAND_DEFENCE_BATTLE { BattleId = id, Type = (int)kind, Error = error },
        E_CombatType.PrivateMonster => new MSG_RESP_PRIVATE_MONSTER_BATTLE { BattleId = id, Type = (int)kind, Error = error },
        _ => new MSG_RESP_DUPLICATE_BATTLE { BattleId = id, Type = (int)kind, Error = error },
    };

    private Battle? Find(ulong id) => _battle?.Id == id ? _battle : null;

    /// <summary>
    /// Sends the battle to the client. The client creates an empty field when it gets the reply, and builds the battle on it after the last message.
    /// </summary>
    private void SendBattle(IMessage reply)
    {
        if (_battle!.StartedAt == 0)
        {
            _battle.SetStartDeadline(Clock.Milliseconds);
        }
        Send(reply);
        var data = _battle.Describe();
        Send(data);
        Send(new MSG_RESP_BATTLE_DATA_END
        {
            BattleId = data.BattleId,
            BattleType = data.BattleType,
            TargetId = data.TargetId,
            Random = data.Random,
            Width = data.Width,
            Height = data.Height,
            TotalTime = data.TotalTime,
            OptionDir = data.OptionalDirection,
            StartTag = _battle.StartedAt == 0 ? 0 : 1,
        });
    }

    /// <summary>Starts the battle from the side that the player has chosen.</summary>
    private void StartBattle(MSG_REQUEST_BATTLE_START request)
    {
        var battle = Find(request.BattleId);
        var isNew = battle is { StartedAt: 0 };
        Send(battle?.Start(request, Clock.Milliseconds) ?? new MSG_RESP_BATTLE_START { BattleId = request.BattleId, Error = BATTLE_ERROR_TYPE.EtNoExist });
        if (isNew && battle!.StartedAt != 0)
        {
            battle.Started();
        }
    }

    /// <summary>Starts a showdown (a battle in an arena) with the heroes whom the player has placed.</summary>
    private void StartShowdown(MSG_REQUEST_BATTLE_START_ARENA request)
    {
        if (Find(request.BattleId) is not { } battle || !battle.PlaceHeroes(request.Heros))
        {
            Send(new MSG_RESP_BATTLE_START { BattleId = request.BattleId, Error = BATTLE_ERROR_TYPE.EtError });
            return;
        }
        Send(battle.SetRaceBonuses(Participants.RacesOf(request.Heros.Select(static hero => hero.ConfigerId), Tables)));
        StartBattle(new MSG_REQUEST_BATTLE_START { BattleId = request.BattleId, Direct = request.Direct, Angle = request.Angle });
    }

    /// <summary>
    /// Called when the client has loaded a duel, or a battle in the borderland or the Peak Arena. Starts the battle if it hasn't started yet.
    /// </summary>
    private void ConfirmStart(MSG_REQUEST_BATTLE_READY request)
    {
        const int leftSide = 2; // the player can't choose a side in these battles
        var battle = Find(request.BattleId);
        if (battle is { StartedAt: 0 })
        {
            StartBattle(new MSG_REQUEST_BATTLE_START { BattleId = battle.Id, Direct = leftSide });
        }
        else if (battle is { IsResumed: true })
        {
            StartBattle(new MSG_REQUEST_BATTLE_START { BattleId = battle.Id, Direct = battle.Side }); // already started: only repeats the answer, for which the client waits
        }
    }

    /// <summary>Tells the client again about the frames that it has missed. In messages, fps stands for the number of a frame.</summary>
    private void RepeatMissedFrames(MSG_REQUEST_SYNC_CURRENT_FPS request)
    {
        if (Find(request.BattleId) is { } battle)
        {
            Send(battle.DescribeConfirmedFrames(request.CurFps + 1));
        }
    }

    /// <summary>
    /// Ends a battle whose time is over. If it has started, the client gets some seconds to report the damage done, see <see cref="ReceiveResult"/>.
    /// </summary>
    private void EndByTimeout(Battle battle)
    {
        const int secondsToReport = 5;
        battle.TimeOut();
        var end = new MSG_RESP_BATTLE_END
        {
            BattleId = battle.Id,
            BattleType = (int)battle.Kind,
            EndType = battle.StartedAt == 0 ? BATTLE_RESULT_TYPE.EPrepareTimeout : BATTLE_RESULT_TYPE.ETimeout,
            ExShowVal = battle.Settle(BATTLE_RESULT_TYPE.ETimeout), // points gained or lost
        };
        battle.AddToResult(end);
        Send(end);
        if (battle.StartedAt == 0)
        {
            Leave();
            return;
        }
        _lastResultId = battle.Id;
        Later(secondsToReport, () =>
        {
            if (_battle == battle) // the client hasn't reported the damage
            {
                Leave();
            }
        });
    }

    /// <summary>Ends the battle with the result that the client has computed. After a timeout, only the damage counts.</summary>
    private void ReceiveResult(MSG_REQUEST_BATTLE_END request)
    {
        var battle = Find(request.BattleId);
        if (request.BattleId == _lastResultId) // the client already has the result, and a second answer would close the battlefield too early
        {
            if (battle != null) // after a timeout, the battle exists until the client has reported the damage
            {
                Leave(hasWon: false, DamageBy(Player, request));
            }
            return;
        }
        if (request.EndType == BATTLE_RESULT_TYPE.EDefWin && battle?.ContinueWithNextRound(request) == true)
        {
            return; // the battle goes on, which only happens in the Homeland Defence
        }
        if (battle is { StartedAt: > 0 })
        {
            SendResult(battle, request);
            Leave(request.EndType == BATTLE_RESULT_TYPE.EAtkWin, DamageBy(Player, request));
        }
        else
        {
            Send(new MSG_RESP_BATTLE_END { BattleId = request.BattleId, EndType = BATTLE_RESULT_TYPE.EPlayerExitNotStart });
            Leave(hasWon: false, DamageBy(Player, request));
        }
    }

    /// <summary>Gives the player what the battle has brought, and tells the client the result.</summary>
    private void SendResult(Battle battle, MSG_REQUEST_BATTLE_END request)
    {
        if (request.EndType == BATTLE_RESULT_TYPE.EPlayerExit)
        {
            battle.RecordRetreat(request.EndFps);
        }
        var reply = new MSG_RESP_BATTLE_END
        {
            BattleId = battle.Id,
            BattleType = (int)battle.Kind,
            EndType = request.EndType,
            // The client shows the result after this frame. After a reconnect, request.EndFps can be much too late, unlike the frame of the last skill.
            EndFps = request.LastSkillFps > 0 ? Math.Min(request.LastSkillFps, request.EndFps) : request.EndFps,
            ExShowVal = battle.Settle(request.EndType), // points gained or lost
        };
        if (request.EndType == BATTLE_RESULT_TYPE.EAtkWin)
        {
            var reward = battle.GetReward();
            Purse.Gain(reward);
            Purse.AddToMessage(reward, reply.Items, reply.Resources);
        }
        battle.AddToResult(reply);
        _lastResultId = battle.Id;
        Send(reply);
    }

    /// <summary>Ends the player's battle with this result.</summary>
    private void Leave(bool hasWon, long coreDamage)
    {
        var battle = _battle;
        _battle = null;
        battle?.Ended(hasWon, coreDamage);
    }
}
