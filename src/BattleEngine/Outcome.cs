namespace Vantor.BattleEngine;

/// <summary>Decides when the battle ends and who wins, and reports the damage that players have done to cores.</summary>
internal sealed class Outcome(Battle battle)
{
    private const int _defendersWin = 0;
    private const int _attackersWin = 1;
    private const int _timeIsUp = 2;

    /// <summary>Milliseconds between the defeat of a side and the result, in which the client shows the defeat.</summary>
    private const int _resultDelay = 1200;

    /// <summary>Number of players for whom a message has space.</summary>
    private const int _maxPlayers = 5;

    /// <summary>Whether the attackers come in several rounds. The defenders' victory then ends only a round.</summary>
    private readonly bool _hasRounds = battle.HasRounds();

    /// <summary>The result of the battle or round; -1 while it is undecided.</summary>
    private int _result = -1;
    private int _timeUntilResult;
    private bool _hasStoppedDeciding;
    private (int Frame, int Id, int Caster, int Target, int Random) _lastSkill;

    /// <summary>Milliseconds for the battle, or for each of its rounds.</summary>
    public int Time { get; private set; }

    /// <summary>Milliseconds until time is up.</summary>
    public int TimeLeft { get; private set; }

    /// <summary>Milliseconds until the battle ends at the latest; <see cref="int.MaxValue"/> with rounds, since their number is unknown.</summary>
    public int MaxTimeLeft => _hasRounds ? int.MaxValue : TimeLeft;

    public bool IsOver { get; private set; }

    /// <summary>Whether the battle has ended without a winner, because time was up.</summary>
    public bool IsTimeUp => IsOver && _result == _timeIsUp;

    /// <summary>Sets the milliseconds for the battle, or for each of its rounds.</summary>
    public void SetTime(int time) => TimeLeft = Time = time;

    /// <summary>Stops looking for a winner. The server then decides who has won.</summary>
    public void StopDeciding() => _hasStoppedDeciding = true;

    /// <summary>Reports the health of a player's core to the client at the end of the frame.</summary>
    public void QueueCoreHealth(Player player) => player.HasUnreportedCoreHealth = true;

    /// <summary>Reports the health of damaged cores, and ends the battle or its round when there is a result.</summary>
    /// <param name="time">Length of the frame in milliseconds.</param>
    public void Run(int time)
    {
        TimeLeft -= time;
        SendCoreHealth();
        if (_hasStoppedDeciding)
        {
            return;
        }
        if (_result < 0)
        {
            _result = FindResult();
            _timeUntilResult = _result == _timeIsUp ? 0 : _resultDelay;
            if (_hasRounds && _result == _defendersWin)
            {
                battle.Islands.DestroyAttackingIslands();
            }
        }
        if (_result >= 0 && (_timeUntilResult -= time) <= 0)
        {
            IsOver = !_hasRounds || _result != _defendersWin;
            SendResult();
            if (!IsOver)
            {
                _result = -1;
                TimeLeft = Time;
            }
        }
    }

    /// <summary>Sends the client the damage that players have done to cores so far.</summary>
    public void SendStatistics()
    {
        var message = new BMSG_STATISTICS_DATA();
        message.dataLen = FillCoreDamage(ref message.playerId, ref message.defCoreDamage);
        battle.Reports.Send(BMsgTypes._BMSG_STATISTICS_DATA, ref message);
    }

    /// <summary>
    /// Remembers the last skill that was used, apart from basic attacks. The skill is part of the result, so that the results of several devices can be
    /// compared.
    /// </summary>
    public void RememberSkill(Unit unit, Skill skill, Unit target) => _lastSkill = (battle.Frame, skill.Id, unit.ArmyId, target.ArmyId, battle.Dice.Last);

    private int FindResult()
    {
        if (IsBeaten(defenders: true))
        {
            return _attackersWin;
        }
        if (IsBeaten(defenders: false))
        {
            return _defendersWin;
        }
        return TimeLeft <= 0 ? _timeIsUp : -1;
    }

    private void SendResult()
    {
        var message = new BMSG_RESULT { fps = battle.Frame, endFps = battle.Frame, result = _result };
        (message.lastSkillFps, message.lastSkillId, message.lastSkillCaster, message.lastSkillTarget, message.lastSkillRandom) = _lastSkill;
        message.dataLen = FillCoreDamage(ref message.playerId, ref message.defCoreDamage);
        battle.Reports.Send(BMsgTypes._BMSG_RESULT, ref message);
    }

    /// <summary>Fills in the damage that each player has done to cores. Returns the number of players.</summary>
    private byte FillCoreDamage(ref Array5<ulong> userIds, ref Array5<long> damage)
    {
        byte count = 0;
        foreach (var player in battle.Players)
        {
            if (player.IslandState != IslandState.Waiting && count < _maxPlayers)
            {
                (userIds[count], damage[count]) = ((ulong)player.UserId, player.CoreDamage);
                count++;
            }
        }
        return count;
    }

    /// <summary>
    /// Whether a side is beaten: none of its players can still fight, see <see cref="CanStillFight"/>. Attackers whose islands wait don't count, because in a
    /// team's battle, only their own devices know them. But if all others have given up, the battle goes on for the players who wait.
    /// </summary>
    private bool IsBeaten(bool defenders)
    {
        var (hasWaiting, hasGivenUp, hasDefeated) = (false, false, false);
        foreach (var player in battle.Players)
        {
            var wasBeatenInEarlierRound = _hasRounds && player.IslandState == IslandState.Destroyed;
            if (player.IsDefender != defenders || wasBeatenInEarlierRound)
            {
                continue;
            }
            if (player.IslandState == IslandState.Waiting)
            {
                hasWaiting = true;
            }
            else if (player.HasGivenUp)
            {
                hasGivenUp = true;
            }
            else if (player.IslandState == IslandState.Arriving || (player.IslandState == IslandState.Fighting && CanStillFight(player)))
            {
                return false;
            }
            else
            {
                hasDefeated = true;
            }
        }
        return hasDefeated || (hasGivenUp && !hasWaiting);
    }

    /// <summary>Whether a player isn't beaten yet. A player who had a core still needs one. Others need units on the field or heroes to send.</summary>
    private bool CanStillFight(Player player)
    {
        var hasUnits = false;
        foreach (var unit in battle.Units)
        {
            if (unit.Player == player && unit.IsAlive)
            {
                if (unit.IsCore)
                {
                    return true;
                }
                hasUnits = true;
            }
        }
        // The player can't send armies that enter by themselves.
        return !player.HadCore && (hasUnits || player.Armies.Exists(static army => army.TimeUntilReady != Army.Never && !army.EntersWithoutOrder));
    }

    private void SendCoreHealth()
    {
        var message = new BMSG_SYNC_PLAYER_PROPERTY { fps = battle.Frame, type = (short)Property.PlayerHealth };
        foreach (var player in battle.Players)
        {
            if (!player.HasUnreportedCoreHealth || message.dataLen == _maxPlayers)
            {
                continue;
            }
            player.HasUnreportedCoreHealth = false;
            var (total, left) = (0L, 0L);
            foreach (var building in player.Buildings)
            {
                (total, left) = building.IsCore ? (total + building.MaxHealth, left + building.Health) : (total, left);
            }
            (message.ids[message.dataLen], message.totalValue[message.dataLen], message.reduceValue[message.dataLen]) = (player.Id, total, total - left);
            message.dataLen++;
        }
        if (message.dataLen > 0)
        {
            battle.Reports.Send(BMsgTypes._BMSG_MARK_PARAMETER, ref message); // despite its name, the message type of BMSG_SYNC_PLAYER_PROPERTY
        }
    }
}
