using BattleServerMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>
/// Homeland Defence: the player defends their own island. A stage has several rounds, each with new attackers. Each round is rewarded only once.
/// </summary>
internal sealed class HomelandDefenceArea : Area
{
    /// <summary>Seconds between two rounds. In this time, the client shows how the islands of the beaten attackers are destroyed.</summary>
    private const double _secondsBetweenRounds = 4;

    private const long _roundMilliseconds = 120_000;

    /// <summary>Rewards that the player has gained in this battle.</summary>
    private readonly List<QuestReward> _gained = [];

    private Battle? _battle;
    private int _stage;
    private Dictionary<int, TowerRoundInfo> _rounds = [];

    /// <summary>Rounds won in this battle.</summary>
    private int _roundsWon;

    /// <summary>
    /// What the client reported about the last round won: the frame of the last skill, and the damage to the attackers' cores so far. After a reconnect,
    /// the client reports earlier rounds again.
    /// </summary>
    private (int Frame, long Damage) _lastReport;

    /// <summary>Number of attackers created in this battle. Gives each attacker separate ids.</summary>
    private int _attackerCount;

    /// <summary>Whether a round is won, and the attackers of the next one haven't landed yet.</summary>
    private bool _isRoundDue;

    public HomelandDefenceArea(Session session)
        : base(session) => On<MSG_REQUEST_HOMELAND_DEFENCE_BATTLE>(_ => Begin());

    private Dictionary<int, TowerRoundInfoList> Stages => Tables.Get<HomeLandDefenseInfoList>()._HomeLandDefenseInfoList;

    /// <summary>Begins the defence of the player's island, with the first round of the current stage.</summary>
    private void Begin()
    {
        Player.Role.HomeDefStage = Math.Max(Player.Role.HomeDefStage, 1);
        if (Stages.GetValueOrDefault(Player.Role.HomeDefStage)?._TowerRoundInfoList is not { } rounds || Player.Role.HomeDefRound >= rounds.Count)
        {
            Send(new MSG_RESP_HOMELAND_DEFENCE_BATTLE { Type = (int)E_CombatType.HomeLand_Defense, Error = BATTLE_ERROR_TYPE.EtNoExist });
            return;
        }
        _stage = Player.Role.HomeDefStage;
        _rounds = rounds;
        _roundsWon = 0;
        _gained.Clear();
        _lastReport = default;
        _attackerCount = 0;
        _isRoundDue = false;
        var attackers = CreateNextAttackers(); // the first attacker begins the battle, the others join
        _battle = new Battle(Battles.NewId(), E_CombatType.HomeLand_Defense, attackers[0], Participants.OwnIslandDefender(Player, Tables), _roundMilliseconds, BattleArea.AllAttackSides)
        {
            Started = () => attackers.Skip(1).ToList().ForEach(AddAttacker),
            ContinueWithNextRound = FinishRound,
            Resumed = () =>
            {
                TellRound();
                ScheduleNextRound();
            },
            AddToResult = WriteSummary,
        };
        Battles.Begin(_battle);
    }

    /// <summary>
    /// Creates the attackers of the next round. The table lists them as "side,dungeon;side,dungeon". A dungeon has the attacker's heroes and island.
    /// </summary>
    private List<ST_PLAYER_DATA> CreateNextAttackers() =>
    [
        .. _rounds[_roundsWon + 1].DungeonId.Split(';').Select(static attacker => attacker.Split(',')).Select(attacker =>
            Participants.DungeonAttacker(Tables.Get<DungeonInfoList>()._List[int.Parse(attacker[1])], Tables, ++_attackerCount, int.Parse(attacker[0]))),
    ];

    /// <summary>Rewards the player for a round, and schedules the next one. Returns false if that was the last round.</summary>
    private bool FinishRound(MSG_REQUEST_BATTLE_END request)
    {
        var damage = BattleArea.DamageBy(Player, request);
        if (request.LastSkillFps <= _lastReport.Frame && damage <= _lastReport.Damage)
        {
            return true; // the client has reported this round before
        }
        _lastReport = (request.LastSkillFps, damage);
        _roundsWon++;
        GiveRoundReward();
        if (_roundsWon == _rounds.Count)
        {
            return false;
        }
        _battle!.RestartTime(Clock.Milliseconds + (long)(_secondsBetweenRounds * 1000));
        TellRound();
        _isRoundDue = true;
        ScheduleNextRound();
        return true;
    }

    private void ScheduleNextRound() => Later(_secondsBetweenRounds, () =>
    {
        if (_isRoundDue)
        {
            _isRoundDue = false;
            CreateNextAttackers().ForEach(AddAttacker);
        }
    });

    private void TellRound() => Send(new MSG_RESP_HOMELAND_DEFENCE_ROUND { Round = _roundsWon + 1 });

    private void AddAttacker(ST_PLAYER_DATA attacker) => Send(_battle!.Join(attacker));

    /// <summary>Gives the round's reward at once, if the player has won this round for the first time.</summary>
    private void GiveRoundReward()
    {
        if (_roundsWon <= Player.Role.HomeDefRound)
        {
            return;
        }
        var reward = _rounds[_roundsWon].AwardList;
        Purse.Gain(reward);
        _gained.AddRange(reward);
        Player.Role.HomeDefRound = _roundsWon;
        if (_roundsWon == _rounds.Count && Stages.ContainsKey(_stage + 1))
        {
            Player.Role.HomeDefStage = _stage + 1;
            Player.Role.HomeDefRound = 0;
        }
    }

    private void WriteSummary(MSG_RESP_BATTLE_END end)
    {
        end.ExArg = _stage;
        end.ExArg2 = _roundsWon;
        end.BForceEnd = true; // destroys the loser's island, if it still exists
        Purse.AddToMessage(_gained, end.Items, end.Resources);
    }
}
