using BattleServerMsg;
using Vantor.Battle;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <summary>
/// A battle of one player. The server has no rules of its own: it tells who fights, lets time pass and passes on what is done. The
/// player's device computes the battle, and is believed.
/// </summary>
internal sealed class Battle(ulong id, E_CombatType kind, ST_PLAYER_DATA attacker, ST_PLAYER_DATA defender, long totalTime, int sides)
{
    private const int _fieldSize = 174;
    private const int _framesIn100 = 3;

    private readonly List<ST_ACTION> _actions = [];

    /// <summary>Attackers who came while it was under way.</summary>
    private readonly List<ST_PLAYER_DATA> _joined = [];
    private readonly int _random = Random.Shared.Next();
    private int _told;
    private int? _points;
    private BATTLE_RESULT_TYPE _end;

    public ulong Id => id;

    public E_CombatType Kind => kind;

    /// <summary>Milliseconds of the server clock; 0 until the player has chosen his side.</summary>
    public long Started { get; private set; }

    /// <summary>The player had lost it, and is led back into it.</summary>
    public bool IsResumed { get; set; }

    /// <summary>Until then it must have started, or ended.</summary>
    public long Limit { get; set; }

    /// <summary>The enemy's army, which may still change before the battle is told.</summary>
    public ST_PLAYER_DATA Defender => defender;

    /// <summary>From which the player attacks.</summary>
    public int Side => attacker.Direct;

    /// <summary>What is left of the enemy's core from earlier battles; 0 for a whole one.</summary>
    public long CoreHealth { get; set; }

    /// <summary>What the attacker gets if he wins; it is given with the call.</summary>
    public Func<IReadOnlyCollection<QuestReward>> Win { get; set; } = static () => [];

    /// <summary>What it means for the attacker's standing: called with whether he has won, it answers the points.</summary>
    public Func<bool, int> Settled { get; init; } = static _ => 0;

    /// <summary>Called once there is no battle any more, however it has gone: with whether the attacker has won, and what the enemy's core has lost.</summary>
    public Action<bool, long> Left { get; set; } = static (_, _) => { };

    /// <summary>Called when the player has been told that it begins: more attackers may come.</summary>
    public Action Began { get; set; } = static () => { };

    /// <summary>Called when the attackers are beaten. True if others follow, so that it goes on.</summary>
    public Func<MSG_REQUEST_BATTLE_END, bool> GoesOn { get; init; } = static _ => false;

    /// <summary>Called when the player has been told of it again, after he had lost it.</summary>
    public Action Resumed { get; set; } = static () => { };

    /// <summary>Adds to what the player is told about the end.</summary>
    public Action<MSG_RESP_BATTLE_END> Sum { get; set; } = static _ => { };

    /// <summary>The player is the one who is attacked.</summary>
    private bool IsAtHome => kind == E_CombatType.HomeLand_Defense;

    /// <summary>Also for a player who comes back: then with all that has happened, from which he computes the battle anew.</summary>
    public MSG_RESP_BATTLE_DATA Describe() => new()
    {
        BattleId = id,
        BattleType = (int)kind,
        TargetId = defender.PlayerId,
        InitiatorId = attacker.PlayerId,
        Random = _random,
        Width = _fieldSize,
        Height = _fieldSize,
        TotalTime = (int)totalTime,
        DefBossHp = CoreHealth,
        OptionalDirection = sides,
        Players = { attacker, defender, _joined },
        Actions = { _actions },
    };

    /// <summary>From which the battle can be computed again, with what has come of it.</summary>
    public MSG_BATTLE_REPORT Report(int points, IEnumerable<QuestReward> gains)
    {
        var report = new MSG_BATTLE_REPORT
        {
            BattleId = id,
            BattleType = (int)kind,
            InitiatorId = attacker.PlayerId,
            TargetId = defender.PlayerId,
            RandomSeed = _random,
            DefBossHp = CoreHealth,
            TimeStamp = Started / 1000,
            ExShowVal = points,
            EndType = _end,
            Players = { attacker, defender, _joined },
            Actions = { _actions },
        };
        Purse.List(gains, report.Items, report.Resources);
        return report;
    }

    public MSG_RESP_BATTLE_START Start(MSG_REQUEST_BATTLE_START request, long now)
    {
        var reply = new MSG_RESP_BATTLE_START { BattleId = id, TargetId = defender.PlayerId, Dir = IsAtHome ? attacker.Direct : request.Direct, Angle = request.Angle, OptionalDir = sides };
        if ((sides & (1 << request.Direct)) == 0)
        {
            reply.Error = BATTLE_ERROR_TYPE.EtEnterDir;
        }
        else if (Started == 0)
        {
            Started = now;
            Renew(now);
            attacker.Direct = reply.Dir;
            attacker.Angle = reply.Angle;
            attacker.StartTag = 1;
        }
        return reply;
    }

    /// <summary>The attacker has placed his heroes: all others stay away.</summary>
    /// <returns>False if they can't stand like that.</returns>
    public bool Station(IReadOnlyCollection<ST_HERO_BIND> heroes)
    {
        var bases = heroes.DistinctBy(static hero => hero.HeroId).DistinctBy(static hero => hero.BaseId).ToDictionary(static hero => hero.HeroId, static hero => hero.BaseId);
        var chosen = attacker.Armys.Where(army => bases.ContainsKey(army.ArmyId)).ToList();
        if (Started != 0 || heroes.Count is 0 or > GlobalInfo.HeroNum || chosen.Count != heroes.Count ||
            !bases.Values.All(place => attacker.Builds.Any(building => building.ArmyId == place)))
        {
            return false;
        }
        chosen.ForEach(army => army.BaseId = bases[army.ArmyId]);
        attacker.Armys.Clear();
        attacker.Armys.Add(chosen);
        return true;
    }

    /// <summary>What the attacker's heroes gain from their races.</summary>
    public MSG_RESP_PLAYER_RACE_AURA Bless(TeamRaces races)
    {
        (attacker.RaceLv, attacker.BlackRaceLv) = (races.GetRelationId(TeamRaces.Frequent), races.GetRelationId(TeamRaces.Shadow));
        return new() { BattleId = id, PlayerId = attacker.PlayerId, RaceLv = attacker.RaceLv, BlackRaceLv = attacker.BlackRaceLv };
    }

    public MSG_RESP_JOIN_BATTLE Join(ST_PLAYER_DATA player)
    {
        player.Fps = _told + 1;
        player.StartTag = 1;
        _joined.Add(player);
        return new MSG_RESP_JOIN_BATTLE { BattleId = id, Player = player };
    }

    /// <summary>The player has the time that he sees, and some for his way to the field.</summary>
    public void AwaitStart(long now)
    {
        const int onTheWay = 10;
        const int unhurried = 600;
        Limit = now + (1000 * (kind.PreparationTime() is > 0 and var seconds ? seconds + onTheWay : unhurried));
    }

    /// <summary>From now on there is the whole time again.</summary>
    public void Renew(long now)
    {
        const int lateness = 10_000;
        Limit = now + totalTime + lateness;
    }

    public void Act(MSG_REQUEST_PLAYER_ACTION request) => _actions.Add(new ST_ACTION
    {
        Fps = kind.IsAnticipated() ? request.Fps : Math.Max(request.Fps, _told + 1),
        PlayerId = request.PlayerId,
        Type = request.Type,
        ConfigId = request.ConfigerId,
        PosX = request.PosX,
        PosY = request.PosY,
        TPosX = request.TPosX,
        TPosY = request.TPosY,
    });

    /// <summary>The points that the end brings or costs. There is only one end, and none without a beginning.</summary>
    public int Settle(BATTLE_RESULT_TYPE end)
    {
        if (Started == 0)
        {
            return 0;
        }
        if (_points == null)
        {
            _end = end;
            _points = Settled(end == BATTLE_RESULT_TYPE.EAtkWin);
        }
        return _points.Value;
    }

    /// <summary>The player is away, and won't be back in time.</summary>
    public void GiveUp()
    {
        CallBack(Math.Max(_told, 1));
        Settle(BATTLE_RESULT_TYPE.EPlayerExit);
    }

    /// <summary>The player has given up. Whoever watches it later sees his heroes leave in this frame.</summary>
    public void CallBack(int frame) => _actions.Add(new ST_ACTION { Fps = frame, PlayerId = attacker.PlayerId, Type = PLAYER_ACTION_TYPE.EDeleteAllAttacker });

    /// <summary>Lets the client compute as far as time has come, with all that was done until then.</summary>
    public MSG_RESP_SYNC_FPS Confirm(long now)
    {
        var begin = _told + 1;
        _told = Math.Max(_told, (int)((now - Started) * _framesIn100 / 100)); // also when the clock is put back
        return Repeat(begin);
    }

    /// <summary>The frames from this one on, again.</summary>
    public MSG_RESP_SYNC_FPS Repeat(int begin) => new()
    {
        BattleId = id,
        FpsBegin = begin,
        FpsEnd = _told,
        Action = { kind.IsAnticipated() ? [] : _actions.Where(action => action.Fps >= begin) },
    };
}
