using BattleServerMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>
/// The battle in which the player is: against a dungeon, another player's island, or heroes in an arena. The client is led into the battle, and later
/// asks to start it. It ends when the client reports the result, or when the time is over. In that case, the client then only reports the damage.
/// </summary>
internal sealed class BattleArea : Area
{
    /// <summary>All sides from which a player can attack, as bits: 2 is left, 3 up, 4 right, 5 down.</summary>
    public const int AllSides = 0b111100;

    /// <summary>The sides from which the enemy's island doesn't hide the battle: bit n stands for side n.</summary>
    public const int NearSides = 0b100100;

    /// <summary>Time limit of a battle between players, in milliseconds. The client uses the same limit for replays.</summary>
    public const long PlayerBattleMilliseconds = 120_000;

    private readonly SimulatedPlayers _simulatedPlayers;
    private ulong _lastId;
    private Battle? _battle;

    /// <summary>Id of the last battle whose result was sent to the client; null for none.</summary>
    private ulong? _lastResultId;

    /// <summary>Index of the last opponent chosen for a raid, among all possible ones. The next search continues after it.</summary>
    private int _lastRaidIndex;

    public BattleArea(Session session, GameServer server)
        : base(session)
    {
        _simulatedPlayers = server.SimulatedPlayers;
        _lastRaidIndex = Player.GoalCounts.GetValueOrDefault((int)Goal.RaidsWon) - 1; // continues the order after a new login
        On<MSG_REQUEST_DUPLICATE_BATTLE>(request => Begin(E_CombatType.Dungeon, request.DuplicateId, static () => []));
        On<MSG_REQUEST_BATTLE>(request => Attack((E_CombatType)request.Type, request.TargetId));
        On<MSG_REQUEST_BATTLE_CHANGE_TARGET>(_ => ReplaceOpponent());
        On<MSG_REQUEST_BATTLE_START>(StartBattle);
        On<MSG_REQUEST_BATTLE_READY>(request =>
        {
            if (Find(request.BattleId) is { } battle && (battle.Started == 0 || battle.IsResumed)) // otherwise the player has already started the battle
            {
                const int leftSide = 2;
                StartBattle(new MSG_REQUEST_BATTLE_START { BattleId = battle.Id, Direct = battle.Started == 0 ? leftSide : battle.Side });
            }
        });
        On<MSG_REQUEST_BATTLE_START_ARENA>(StartArenaBattle);
        On<MSG_REQUEST_PLAYER_ACTION>(request => Find(request.BattleId)?.AddAction(request));
        // In messages, fps stands for the number of a frame.
        On<MSG_REQUEST_SYNC_CURRENT_FPS>(request =>
        {
            if (Find(request.BattleId) is { } battle)
            {
                Send(battle.RepeatFrames(request.CurFps + 1));
            }
        });
        On<MSG_REQUEST_BATTLE_END>(EndBattle);
    }

    /// <summary>Returns the damage that the player has done to the enemies' cores since the battle began.</summary>
    public static long DamageBy(PlayerState player, MSG_REQUEST_BATTLE_END request) => request.DefCoreDamage.ElementAtOrDefault(request.PlayerIds.IndexOf(player.Role.UserId));

    /// <summary>Leads the player into a battle against a dungeon. The caller checks beforehand whether this is allowed.</summary>
    /// <param name="win">Called when the player has won; returns the reward.</param>
    /// <param name="sides">The sides from which the player can attack: bit n stands for side n, 2 to 5.</param>
    /// <param name="addToResult">Called at the end: adds to the message that tells the player the result.</param>
    public void Begin(E_CombatType kind, int dungeonId, Func<IReadOnlyCollection<QuestReward>> win, int sides = NearSides, Action<MSG_RESP_BATTLE_END>? addToResult = null)
    {
        if (Prepare(kind, dungeonId, sides) is { } battle)
        {
            battle.Won = win;
            battle.AddToResult = addToResult ?? battle.AddToResult;
            Begin(battle);
        }
        else
        {
            Send(ReplyFor(kind, id: 0, BATTLE_ERROR_TYPE.EtNoExist));
        }
    }

    /// <summary>Creates a battle against a dungeon without telling the player. Returns null if there is no such dungeon.</summary>
    public Battle? Prepare(E_CombatType kind, int dungeonId, int sides = NearSides) =>
        Tables.Get<DungeonInfoList>()._List.TryGetValue(dungeonId, out var dungeon)
            ? new Battle(NewId(), kind, Fighters.Attacker(Player, Tables), Fighters.Defender(dungeon, Tables), dungeon.LimitTime, sides)
            : null;

    /// <summary>
    /// Lets other players join the battle as soon as it starts, each from another side. The first comes from the side opposite to the player's.
    /// </summary>
    public void AddCompanions(Battle battle, IEnumerable<PlayerState> companions)
    {
        battle.Began = () =>
        {
            var opposite = battle.Side < 4 ? battle.Side + 2 : battle.Side - 2;
            // The opposite side comes first, and a near one last.
            var sides = Enumerable.Range(2, 4).Where(side => side != battle.Side).OrderBy(side => side != opposite).ThenBy(static side => (NearSides & (1 << side)) != 0);
            foreach (var (index, (companion, side)) in companions.Zip(sides).Index())
            {
                Send(battle.Join(Fighters.Companion(companion, Tables, index + 1, side)));
            }
        };
    }

    /// <summary>The battle that the player prepares or fights; null if there is none.</summary>
    public Battle? Current => _battle;

    /// <summary>Whether the player prepares or fights a battle whose time isn't over.</summary>
    public bool IsBusy => _battle is { HasTimedOut: false } battle && Clock.Milliseconds < battle.Deadline;

    /// <summary>Whether a battle has started and its time isn't over.</summary>
    public bool IsUnderWay => IsBusy && _battle!.Started > 0;

    /// <summary>Takes over the battle of the player's earlier session after a new login.</summary>
    public void TakeOver(BattleArea earlier)
    {
        _battle = earlier._battle;
        _lastId = earlier._lastId;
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
            Tell(ReplyFor(_battle.Kind, _battle.Id, BATTLE_ERROR_TYPE.EtNone));
            _battle.Resumed();
            Send(_battle.RepeatFrames(1));
        }
        else if (_battle is { Started: > 0 })
        {
            Abandon(); // its time was over before the player returned
        }
    }

    public ulong NewId() => ++_lastId;

    /// <summary>Leads the player into a battle, in place of an earlier one. The fight only starts when the client asks for it.</summary>
    public void Begin(Battle battle)
    {
        Leave();
        _battle = battle;
        Session.Map.LeaveForBattle();
        Send(new MSG_RESP_PREPARE_BATTLE { BattleType = (uint)battle.Kind });
        Tell(ReplyFor(battle.Kind, battle.Id, BATTLE_ERROR_TYPE.EtNone));
    }

    /// <summary>Takes the player out of the battle, which doesn't count as won. Does nothing if there is no battle.</summary>
    public void Leave() => Leave(hasWon: false, 0);

    /// <summary>Ends the battle of a player who has disconnected or hasn't returned in time. If it has started, it is lost.</summary>
    public void Abandon()
    {
        _battle?.GiveUp();
        Leave();
    }

    /// <summary>
    /// Starts a battle against another player's island. For a raid, ignores <paramref name="target"/> and chooses the opponent. Returns null if there
    /// is no such player.
    /// </summary>
    public Battle? Attack(E_CombatType kind, ulong target)
    {
        var opponent = kind == E_CombatType.Plunder ? ChooseRaidOpponent() : _simulatedPlayers.Find(target);
        if (opponent == null)
        {
            Send(new MSG_RESP_BATTLE { Error = BATTLE_ERROR_TYPE.EtNoExist });
            return null;
        }
        if (kind == E_CombatType.Plunder)
        {
            Player.RaidedAt = 0; // ends the protection that the player's own island has after a raid
        }
        Send(new MSG_RESP_PREPARE_BATTLE { BattleType = (uint)kind });
        PrepareAgainst(kind, opponent);
        return _battle;
    }

    /// <summary>Sends the frames that are due, and ends the battle when its time is over. Returns whether a battle has ended.</summary>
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
        if (battle.Started != 0)
        {
            Send(battle.ConfirmFrames(Clock.Milliseconds));
        }
        return false;
    }

    /// <summary>Creates the reply that begins or refuses a battle. Some kinds of battles have their own.</summary>
    private static IMessage ReplyFor(E_CombatType kind, ulong id, BATTLE_ERROR_TYPE error) => kind switch
    {
        E_CombatType.Monster or E_CombatType.GuildMonster => new MSG_RESP_BATTLE_MAP_MOSTER { BattleId = id, Type = (int)kind, Error = error },
        E_CombatType.HomeLand_Defense => new MSG_RESP_HOMELAND_DEFENCE_BATTLE { BattleId = id, Type = (int)kind, Error = error },
        E_CombatType.PrivateMonster => new MSG_RESP_PRIVATE_MONSTER_BATTLE { BattleId = id, Type = (int)kind, Error = error },
        _ => new MSG_RESP_DUPLICATE_BATTLE { BattleId = id, Type = (int)kind, Error = error },
    };

    private Battle? Find(ulong id) => _battle?.Id == id ? _battle : null;

    /// <summary>Replaces the opponent of a raid that hasn't started yet.</summary>
    private void ReplaceOpponent()
    {
        if (_battle is not { Kind: E_CombatType.Plunder, Started: 0 })
        {
            Send(new MSG_RESP_BATTLE_CHANGE_TARGET { Error = BATTLE_ERROR_TYPE.EtError });
            return;
        }
        Send(new MSG_RESP_BATTLE_CHANGE_TARGET());
        PrepareAgainst(E_CombatType.Plunder, ChooseRaidOpponent());
    }

    /// <summary>
    /// Returns the opponent for the next raid. Takes turns among a few simulated players who are weaker or a little stronger than the player.
    /// </summary>
    private PlayerState ChooseRaidOpponent()
    {
        const double maxPowerRatio = 1.75;
        const int candidates = 4;
        var others = _simulatedPlayers.All.OrderBy(static other => other.Power.Power).ToList();
        var end = Math.Max(2, others.Count(other => other.Power.Power <= maxPowerRatio * Player.Power.Power));
        var first = Math.Max(0, end - candidates);
        return others[first + (_lastRaidIndex = (_lastRaidIndex + 1) % (end - first))];
    }

    /// <summary>Leads the player into a battle against another player's island, which the player can then start.</summary>
    private void PrepareAgainst(E_CombatType kind, PlayerState opponent)
    {
        Leave();
        Session.Map.LeaveForBattle();
        var defender = Fighters.Defender(opponent, Tables);
        var fullLoot = kind == E_CombatType.Plunder ? LootOf(opponent) : [];
        var loot = fullLoot.ConvertAll(LimitToCapacity).FindAll(static item => item.Num > 0);
        defender.Gold = AmountOf(ResourceType.RT_Gold);
        defender.Crystal = AmountOf(ResourceType.RT_Crystal);
        var freeBoxPlaces = kind == E_CombatType.Plunder ? Session.Raids.FreePlaces : 0; // counted before this battle's box takes one
        _battle = new Battle(NewId(), kind, Fighters.Attacker(Player, Tables), defender, PlayerBattleMilliseconds, AllSides)
        {
            Won = () => loot,
            CountPoints = hasWon => kind == E_CombatType.Plunder ? Session.Raids.SettleRaid(opponent, hasWon, hasWon ? loot : [], _battle!) : 0,
            AddToResult = end => end.ExArg2 = freeBoxPlaces, // the client warns the player if this is 0
        };
        Tell(new MSG_RESP_BATTLE { BattleId = _battle.Id, Type = (int)kind });

        long AmountOf(ResourceType type) => fullLoot.Where(item => item.ItemId == -(int)type).Sum(static item => (long)item.Num); // a resource's id is its negated type
    }

    /// <summary>
    /// Reduces a part of the loot to what the player has room for. The rest is lost; the client warns the player before the battle.
    /// </summary>
    private QuestReward LimitToCapacity(QuestReward item) =>
        new() { ItemId = item.ItemId, Num = (int)Math.Clamp(Island.Capacity(-item.ItemId) - Purse.Amount(item.ItemId), 0, item.Num) };

    /// <summary>
    /// Returns the loot of a raid: a percentage of what the player can store, which grows with the other player's level. It is the minimum if the
    /// player has no place for another box.
    /// </summary>
    private List<QuestReward> LootOf(PlayerState owner)
    {
        const int minPercent = 5;
        var percent = Session.Raids.FreePlaces > 0 ? minPercent + owner.Role.Level : minPercent;
        return [.. ((ResourceType[])[ResourceType.RT_Gold, ResourceType.RT_Crystal]).Select(type =>
            Purse.Resource(type, (int)(Island.Capacity((int)type) * percent / 100)))];
    }

    /// <summary>
    /// Sends the battle to the client. The client builds the battlefield when it gets the reply, and starts to load after the last message.
    /// </summary>
    private void Tell(IMessage reply)
    {
        if (_battle!.Started == 0)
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
            StartTag = _battle.Started == 0 ? 0 : 1,
        });
    }

    private void StartBattle(MSG_REQUEST_BATTLE_START request)
    {
        var battle = Find(request.BattleId);
        var isNew = battle is { Started: 0 };
        Send(battle?.Start(request, Clock.Milliseconds) ?? new MSG_RESP_BATTLE_START { BattleId = request.BattleId, Error = BATTLE_ERROR_TYPE.EtNoExist });
        if (isNew && battle!.Started != 0)
        {
            battle.Began();
        }
    }

    /// <summary>Starts the battle with the heroes whom the player has placed.</summary>
    private void StartArenaBattle(MSG_REQUEST_BATTLE_START_ARENA request)
    {
        if (Find(request.BattleId) is not { } battle || !battle.PlaceHeroes(request.Heros))
        {
            Send(new MSG_RESP_BATTLE_START { BattleId = request.BattleId, Error = BATTLE_ERROR_TYPE.EtError });
            return;
        }
        Send(battle.SetRaceBonuses(Fighters.RacesOf(request.Heros.Select(static hero => hero.ConfigerId), Tables)));
        StartBattle(new MSG_REQUEST_BATTLE_START { BattleId = request.BattleId, Direct = request.Direct, Angle = request.Angle });
    }

    /// <summary>Ends a battle whose time is over. If it has started, the client gets some seconds to report the damage done.</summary>
    private void EndByTimeout(Battle battle)
    {
        const int secondsToReport = 5;
        battle.EndTime();
        var end = new MSG_RESP_BATTLE_END
        {
            BattleId = battle.Id,
            BattleType = (int)battle.Kind,
            EndType = battle.Started == 0 ? BATTLE_RESULT_TYPE.EPrepareTimeout : BATTLE_RESULT_TYPE.ETimeout,
            ExShowVal = battle.Settle(BATTLE_RESULT_TYPE.ETimeout), // points gained or lost
        };
        battle.AddToResult(end);
        Send(end);
        if (battle.Started == 0)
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

    /// <summary>Ends the battle with the result that the client has computed. A battle that is unknown or hasn't started has no result.</summary>
    private void EndBattle(MSG_REQUEST_BATTLE_END request)
    {
        if (request.BattleId == _lastResultId)
        {
            // The client was already told the result, for example because the time was over. Another answer would close the battlefield.
            if (Find(request.BattleId) != null) // the battle has timed out, and only the damage counts
            {
                Leave(hasWon: false, DamageBy(Player, request));
            }
            return;
        }
        if (request.EndType == BATTLE_RESULT_TYPE.EDefWin && Find(request.BattleId)?.AttackersBeaten(request) == true)
        {
            return; // further attackers follow
        }
        var reply = new MSG_RESP_BATTLE_END { BattleId = request.BattleId, EndType = BATTLE_RESULT_TYPE.EPlayerExitNotStart };
        if (Find(request.BattleId) is { Started: > 0 } battle)
        {
            reply.BattleType = (int)battle.Kind;
            reply.EndType = request.EndType;
            // After a reconnect, the client notices the end long after the frame that decided the battle.
            reply.EndFps = request.LastSkillFps > 0 ? Math.Min(request.LastSkillFps, request.EndFps) : request.EndFps;
            var hasWon = reply.EndType == BATTLE_RESULT_TYPE.EAtkWin;
            if (reply.EndType == BATTLE_RESULT_TYPE.EPlayerExit)
            {
                battle.AddRetreat(request.EndFps);
            }
            reply.ExShowVal = battle.Settle(reply.EndType); // points gained or lost
            if (hasWon)
            {
                var reward = battle.Won();
                Purse.Gain(reward);
                Purse.AddToMessage(reward, reply.Items, reply.Resources);
            }
            battle.AddToResult(reply);
            _lastResultId = battle.Id;
        }
        Send(reply);
        Leave(reply.EndType == BATTLE_RESULT_TYPE.EAtkWin, DamageBy(Player, request));
    }

    /// <summary>Ends the player's battle with this result.</summary>
    private void Leave(bool hasWon, long coreDamage)
    {
        var battle = _battle;
        _battle = null;
        battle?.Ended(hasWon, coreDamage);
    }
}
