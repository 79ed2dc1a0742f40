using BattleServerMsg;
using Vantor.Battle;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <summary>
/// A battle that a player fights. The client computes the battle up to the frame that the server allows, and the server trusts the result. In messages,
/// Fps is the number of a frame.
/// </summary>
/// <param name="totalTime">Time limit in milliseconds.</param>
/// <param name="sides">The sides from which the player can attack. Bit 2 stands for the left side, 3 for up, 4 for the right, 5 for down.</param>
internal sealed class Battle(ulong id, E_CombatType kind, ST_PLAYER_DATA attacker, ST_PLAYER_DATA defender, long totalTime, int sides)
{
    /// <summary>Width and height of the field, in cells.</summary>
    private const int _fieldSize = 174;

    /// <summary>The first column and row of the defender's island, which lies in the middle of the field.</summary>
    private const int _firstIslandCell = _fieldSize / 3;

    private const int _framesPer100Milliseconds = 3;

    private readonly List<ST_ACTION> _actions = [];

    /// <summary>Attackers who joined after the battle had started.</summary>
    private readonly List<ST_PLAYER_DATA> _joined = [];
    private readonly int _randomSeed = Random.Shared.Next();
    private int _lastConfirmedFrame;

    /// <summary>Points that the battle has brought; null before it has a result.</summary>
    private int? _points;

    private BATTLE_RESULT_TYPE _result;

    public ulong Id => id;

    public E_CombatType Kind => kind;

    /// <summary>
    /// When the battle started, in milliseconds of the server clock; 0 until the player has chosen the side from which to attack. See also
    /// <see cref="Postpone"/>.
    /// </summary>
    public long StartedAt { get; private set; }

    /// <summary>Whether the player returns to the battle after a lost connection.</summary>
    public bool IsResumed { get; set; }

    /// <summary>
    /// The time by which the battle must start or, after its start, end. In milliseconds of the server clock; <see cref="long.MaxValue"/> once this time
    /// has passed and the server has ended the battle.
    /// </summary>
    public long Deadline { get; private set; }

    /// <summary>Whether the battle has ended because the deadline has passed. The client may still report the damage done.</summary>
    public bool HasTimedOut => Deadline == long.MaxValue;

    /// <summary>The defender with heroes and buildings. They can be changed until the client is told about the battle.</summary>
    public ST_PLAYER_DATA Defender => defender;

    /// <summary>Whether the server sends the defender's heroes into the battle.</summary>
    public bool SendsDefenders { get; init; }

    /// <summary>The side from which the attacker comes: 2 is left, 3 up, 4 right, 5 down.</summary>
    public int Side => attacker.Direct;

    /// <summary>Health that the enemy's core has left from earlier battles; 0 for full health.</summary>
    public long CoreHealth { get; set; }

    /// <summary>Called once when the attacker has won. Returns the reward.</summary>
    public Func<IReadOnlyCollection<QuestReward>> GetReward { get; set; } = static () => [];

    /// <summary>
    /// Called when the battle has a result; the argument is whether the attacker has won. Returns the points that this brings, negative if it costs some.
    /// </summary>
    public Func<bool, int> ApplyResult { get; init; } = static _ => 0;

    /// <summary>
    /// Called when the battle is over, also without a result. The arguments are whether the attacker has won, and the damage to the enemy's core.
    /// </summary>
    public Action<bool, long> Ended { get; set; } = static (_, _) => { };

    /// <summary>Called when the client has been told that the battle starts. From then on, more attackers can join.</summary>
    public Action Started { get; set; } = static () => { };

    /// <summary>Called when the attackers are beaten. Returns whether another round with new attackers follows.</summary>
    public Func<MSG_REQUEST_BATTLE_END, bool> ContinueWithNextRound { get; init; } = static _ => false;

    /// <summary>Called when the client has been told about the battle again, after a lost connection.</summary>
    public Action Resumed { get; set; } = static () => { };

    /// <summary>Called at the end. Adds to the message that tells the player the result.</summary>
    public Action<MSG_RESP_BATTLE_END> AddToResult { get; set; } = static _ => { };

    /// <summary>Whether the player defends their own island.</summary>
    private bool IsIslandDefence => kind == E_CombatType.HomeLand_Defense;

    /// <summary>
    /// Creates the message that describes the battle. It contains all actions so far: a player who returns computes the battle anew from them.
    /// </summary>
    public MSG_RESP_BATTLE_DATA Describe() => new()
    {
        BattleId = id,
        BattleType = (int)kind,
        TargetId = defender.PlayerId,
        InitiatorId = attacker.PlayerId,
        Random = _randomSeed,
        Width = _fieldSize,
        Height = _fieldSize,
        TotalTime = (int)totalTime,
        DefBossHp = CoreHealth,
        OptionalDirection = sides,
        Players = { attacker, defender, _joined },
        Actions = { _actions },
    };

    /// <summary>Creates a report with the result, from which the battle can be computed again.</summary>
    public MSG_BATTLE_REPORT CreateReport(int points, IEnumerable<QuestReward> gains)
    {
        var report = new MSG_BATTLE_REPORT
        {
            BattleId = id,
            BattleType = (int)kind,
            InitiatorId = attacker.PlayerId,
            TargetId = defender.PlayerId,
            RandomSeed = _randomSeed,
            DefBossHp = CoreHealth,
            TimeStamp = StartedAt / 1000,
            ExShowVal = points,
            EndType = _result,
            Players = { attacker, defender, _joined },
            Actions = { _actions },
        };
        Purse.AddToMessage(gains, report.Items, report.Resources);
        return report;
    }

    /// <summary>Starts the battle from the side that the player has chosen. Returns the answer, which refuses a side that isn't allowed.</summary>
    public MSG_RESP_BATTLE_START Start(MSG_REQUEST_BATTLE_START request, long now)
    {
        // When the player defends their own island, the attackers' side is already fixed.
        var reply = new MSG_RESP_BATTLE_START { BattleId = id, TargetId = defender.PlayerId, Dir = IsIslandDefence ? attacker.Direct : request.Direct, Angle = request.Angle, OptionalDir = sides };
        if ((sides & (1 << request.Direct)) == 0)
        {
            reply.Error = BATTLE_ERROR_TYPE.EtEnterDir;
        }
        else if (StartedAt == 0)
        {
            StartedAt = now;
            RestartTime(now);
            attacker.Direct = reply.Dir;
            attacker.Angle = reply.Angle;
            attacker.StartTag = 1; // has started
        }
        return reply;
    }

    /// <summary>
    /// Sets which of the attacker's heroes take part in a showdown, and where they stand (<c>BaseId</c>). Returns false if the heroes or places are
    /// invalid, or the battle has started.
    /// </summary>
    public bool PlaceHeroes(IReadOnlyCollection<ST_HERO_BIND> heroes)
    {
        var placeOfHero = heroes.DistinctBy(static hero => hero.HeroId).DistinctBy(static hero => hero.BaseId).ToDictionary(static hero => hero.HeroId, static hero => hero.BaseId);
        // In Armys, ArmyId is the id of a hero. In Builds, ArmyId is the number of a place.
        var chosen = attacker.Armys.Where(army => placeOfHero.ContainsKey(army.ArmyId)).ToList();
        if (StartedAt != 0 || heroes.Count is 0 or > GlobalInfo.HeroNum || chosen.Count != heroes.Count ||
            !placeOfHero.Values.All(number => attacker.Builds.Any(place => place.ArmyId == number)))
        {
            return false;
        }
        chosen.ForEach(army => army.BaseId = placeOfHero[army.ArmyId]);
        attacker.Armys.Clear();
        attacker.Armys.Add(chosen);
        return true;
    }

    /// <summary>Sets the bonuses that the attacker's heroes get for their races.</summary>
    public MSG_RESP_PLAYER_RACE_AURA SetRaceBonuses(TeamRaces races)
    {
        // The levels of two bonuses: for the most frequent races of the team, and for its heroes of the shadow race.
        (attacker.RaceLv, attacker.BlackRaceLv) = (races.GetRelationId(TeamRaces.SameRaceBonus), races.GetRelationId(TeamRaces.ShadowBonus));
        return new() { BattleId = id, PlayerId = attacker.PlayerId, RaceLv = attacker.RaceLv, BlackRaceLv = attacker.BlackRaceLv };
    }

    /// <summary>Adds an attacker to the running battle.</summary>
    public MSG_RESP_JOIN_BATTLE Join(ST_PLAYER_DATA player)
    {
        player.Fps = _lastConfirmedFrame + 1;
        player.StartTag = 1; // has started
        _joined.Add(player);
        return new MSG_RESP_JOIN_BATTLE { BattleId = id, Player = player };
    }

    /// <summary>Sets the time by which the battle must start.</summary>
    public void SetStartDeadline(long now)
    {
        const int secondsToOpenField = 6; // the client's countdown begins when the player enters the field
        const int secondsWithoutCountdown = 600; // for kinds of battles in which the client shows no time
        Deadline = now + (1000 * (kind.PreparationTime() is > 0 and var seconds ? seconds + secondsToOpenField : secondsWithoutCountdown));
    }

    /// <summary>Gives the battle its full time, from now on.</summary>
    public void RestartTime(long now)
    {
        const int toleranceMilliseconds = 10_000;
        Deadline = now + totalTime + toleranceMilliseconds;
    }

    /// <summary>
    /// Moves the start and the deadline of a running battle to a later time, so that the battle continues where it was. Does nothing before the start,
    /// because the client's countdown for it never stops.
    /// </summary>
    public void Postpone(long milliseconds)
    {
        if (StartedAt != 0 && !HasTimedOut)
        {
            StartedAt += milliseconds;
            Deadline += milliseconds;
        }
    }

    /// <summary>Ends the battle because the deadline has passed. See <see cref="HasTimedOut"/>.</summary>
    public void TimeOut() => Deadline = long.MaxValue;

    /// <summary>Adds an action of the player.</summary>
    public void AddAction(MSG_REQUEST_PLAYER_ACTION request) => _actions.Add(new ST_ACTION
    {
        // If the client has already applied the action, its frame stays.
        Fps = kind.IsAnticipated() ? request.Fps : Math.Max(request.Fps, _lastConfirmedFrame + 1),
        PlayerId = request.PlayerId,
        Type = request.Type,
        ConfigId = request.ConfigerId,
        PosX = request.PosX,
        PosY = request.PosY,
        TPosX = request.TPosX,
        TPosY = request.TPosY,
    });

    /// <summary>
    /// Sets the result of the battle, and returns the points that it brings; negative if it costs some. Only the first result counts. Before the
    /// start of the battle, does nothing and returns 0.
    /// </summary>
    public int Settle(BATTLE_RESULT_TYPE result)
    {
        if (StartedAt == 0)
        {
            return 0;
        }
        if (_points == null)
        {
            _result = result;
            _points = ApplyResult(result == BATTLE_RESULT_TYPE.EAtkWin);
        }
        return _points.Value;
    }

    /// <summary>Ends the battle as if the player had retreated.</summary>
    public void GiveUp()
    {
        RecordRetreat(Math.Max(_lastConfirmedFrame, 1));
        Settle(BATTLE_RESULT_TYPE.EPlayerExit);
    }

    /// <summary>Records that the attacker has given up. In a replay, the heroes leave in this frame.</summary>
    public void RecordRetreat(int frame) => _actions.Add(new ST_ACTION { Fps = frame, PlayerId = attacker.PlayerId, Type = PLAYER_ACTION_TYPE.EDeleteAllAttacker });

    /// <summary>Confirms all frames up to now, with their actions. The client then computes them.</summary>
    public MSG_RESP_SYNC_FPS ConfirmFrames(long now)
    {
        var begin = _lastConfirmedFrame + 1;
        _lastConfirmedFrame = Math.Max(_lastConfirmedFrame, (int)((now - StartedAt) * _framesPer100Milliseconds / 100)); // never decreases, even if the clock is set back
        if (SendsDefenders && defender.Armys.Count > 0)
        {
            SendDefenders(begin);
        }
        return DescribeConfirmedFrames(begin);
    }

    /// <summary>
    /// Sends the defender's heroes into the battle, one after another. The battle rules refuse heroes who are still fighting or resting.
    /// </summary>
    /// <param name="begin">The first frame in which a hero can be sent.</param>
    private void SendDefenders(int begin)
    {
        const int framesPerTurn = 240; // 8 seconds
        const int cellSize = 1500; // in thousandths of a world unit
        for (var turn = (begin + framesPerTurn - 1) / framesPerTurn; turn * framesPerTurn <= _lastConfirmedFrame; turn++)
        {
            var hero = defender.Armys[turn % defender.Armys.Count];
            var building = defender.Builds.FirstOrDefault(building => building.ArmyId == hero.BaseId);
            if (building == null)
            {
                continue;
            }
            _actions.Add(new ST_ACTION
            {
                Fps = turn * framesPerTurn,
                PlayerId = defender.PlayerId,
                Type = PLAYER_ACTION_TYPE.EReleaseHero,
                ConfigId = hero.ArmyId,
                TPosX = (_firstIslandCell + building.PosX) * cellSize,
                TPosY = (_firstIslandCell + building.PosY) * cellSize,
            });
        }
    }

    /// <summary>
    /// Creates the message that confirms all frames from <paramref name="begin"/> on. Leaves out the actions if the client has already applied them.
    /// </summary>
    public MSG_RESP_SYNC_FPS DescribeConfirmedFrames(int begin) => new()
    {
        BattleId = id,
        FpsBegin = begin,
        FpsEnd = _lastConfirmedFrame,
        Action = { kind.IsAnticipated() ? [] : _actions.Where(action => action.Fps >= begin) },
    };
}
