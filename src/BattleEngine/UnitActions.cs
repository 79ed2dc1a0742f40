namespace Vantor.BattleEngine;

/// <summary>The actions of units: choosing a target, approaching it, attacking, healing and falling.</summary>
internal sealed class UnitActions(Battle battle)
{
    /// <summary>Milliseconds from the beginning of an attack until the hit or the shot.</summary>
    private const int _defaultPrepareTime = 250;
    /// <summary>Milliseconds after an attack until the unit can act again, unless the skill has a time of its own.</summary>
    private const int _defaultRecoveryTime = 150;

    /// <summary>Strikes: attacks that have begun, but haven't hit all their targets.</summary>
    private readonly List<Strike> _strikes = [];
    private readonly Stack<Strike> _unusedStrikes = [];

    /// <summary>The targets that an attack hits in this frame.</summary>
    private readonly List<Unit> _hitTargets = [];

    /// <summary>Lets a unit act for one frame: it moves, and attacks if it can.</summary>
    /// <param name="time">Length of the frame in milliseconds.</param>
    public void Run(Unit unit, int time)
    {
        Movement.Run(unit, time);
        foreach (var state in unit.Skills)
        {
            state.CoolDown -= Math.Min(state.CoolDown, time);
        }
        AddEnergy(unit, unit.EnergyPerSecond * time / 1000);
        if (unit.Lifetime > 0 && (unit.Lifetime -= time) <= 0)
        {
            Remove(unit, DeathKind.Damage);
            return;
        }
        unit.AttackTimeLeft -= Math.Min(unit.AttackTimeLeft, time);
        var isJumping = unit.Section.IsJump;
        if (unit.AttackTimeLeft > 0 || isJumping || unit.IsStunned || UseSkill(unit) || unit.Skills.Find(static state => state.IsBasic) is not { } basic)
        {
            return;
        }
        if (battle.Targeting.UpdateTarget(unit, basic.Skill, time) is not { } target)
        {
            ReturnToGuardPosition(unit);
        }
        else if (Targeting.IsInRange(unit, basic.Skill, target))
        {
            battle.Movement.Stop(unit);
            if (basic.CoolDown <= 0)
            {
                BeginAttack(unit, basic, target);
            }
        }
        else if (unit.Values.Speed > 0 && !unit.HasEffect(BuffEffect.Rooted) && battle.Movement.MoveTowards(unit, target, Targeting.RangeOf(unit, basic.Skill)) is { } buildingInTheWay)
        {
            unit.Target = buildingInTheWay;
        }
    }

    /// <summary>Applies the attacks that reach their targets in this frame.</summary>
    /// <param name="time">Length of the frame in milliseconds.</param>
    public void ApplyHits(int time)
    {
        var keptCount = 0;
        for (var i = 0; i < _strikes.Count; i++)
        {
            var strike = _strikes[i];
            strike.PrepareTimeLeft -= time;
            if (ApplyStrike(strike, time))
            {
                _unusedStrikes.Push(strike);
            }
            else
            {
                _strikes[keptCount++] = strike;
            }
        }
        _strikes.RemoveRange(keptCount, _strikes.Count - keptCount);
    }

    /// <summary>Interrupts the movement and the current attack of a unit, for example when it is stunned.</summary>
    public void Interrupt(Unit unit)
    {
        battle.Movement.Stop(unit);
        if (unit.AttackTimeLeft > 0)
        {
            unit.AttackTimeLeft = 0;
            battle.Reports.SendInterruption(unit);
            foreach (var strike in _strikes)
            {
                if (strike.Attacker == unit && strike.PrepareTimeLeft > 0)
                {
                    strike.TargetCount = 0;
                }
            }
        }
    }

    /// <param name="energy">Thousandths of a point; below 0 to take energy away.</param>
    public void AddEnergy(Unit unit, int energy)
    {
        var before = unit.Energy / 1000;
        unit.Energy = Math.Clamp(unit.Energy + energy, 0, unit.MaxEnergy);
        if (unit.Energy / 1000 != before)
        {
            battle.Reports.QueueValue(Property.Energy, unit.Id, unit.Energy / 1000);
        }
    }

    /// <summary>Heals or hurts a unit by something other than an attack, such as a buff.</summary>
    /// <param name="sourceId">Id of the buff or skill that changes the health; 0 for none.</param>
    /// <param name="healthChange">The health that the unit gains; below 0 for a loss.</param>
    public void ChangeHealth(Unit unit, Unit cause, int sourceId, long healthChange)
    {
        if (!unit.IsAlive || healthChange == 0 || (healthChange < 0 && unit.HasEffect(BuffEffect.Invincible)))
        {
            return;
        }
        var message = new BMSG_ENTITY_BEATTACK
        {
            fps = battle.Frame,
            endFps = battle.Frame + 1,
            id = cause.Id,
            skillId = sourceId,
            exArg = 1, // the cause isn't an attack
            dataLen = 1,
        };
        message.taretIds[0] = unit.Id;
        message.powers[0] = healthChange > 0 ? -(int)Heal(unit, healthChange) : (int)Hurt(unit, cause, -healthChange);
        message.atkTag[0] = (short)HitKind.Buff;
        battle.Reports.Send(BMsgTypes._BMSG_ENTITY_BEATTACK, ref message);
        if (!unit.IsAlive)
        {
            Fall(unit, cause, sourceId);
        }
    }

    /// <summary>Removes a unit that still has health, for example because its player gives up.</summary>
    /// <param name="kind">The reason, for the client.</param>
    /// <param name="restTime">Milliseconds until the unit's army can enter again; 0 for the usual time.</param>
    public void Remove(Unit unit, DeathKind kind, int restTime = 0)
    {
        unit.Health = 0;
        battle.Reports.SendRemoval(unit, attacker: null, skillId: 0, kind);
        LeaveField(unit, restTime);
    }

    /// <summary>Uses a skill if the unit has enough energy and there is a target. Returns whether a skill was used.</summary>
    private bool UseSkill(Unit unit)
    {
        if (unit.Energy < unit.MaxEnergy || unit.HasEffect(BuffEffect.Silenced))
        {
            return false;
        }
        foreach (var state in unit.Skills)
        {
            var skill = state.Skill;
            if (state.IsBasic || skill.Arg.skillType == Skill.Talent || state.CoolDown > 0)
            {
                continue;
            }
            var target = skill.IsFriendly
                ? battle.Targeting.FindWounded(unit, skill)
                : battle.Targeting.FindTarget(unit, skill, (TargetPreference)skill.Arg.targetFavorite, onlyInRange: true);
            if (target != null)
            {
                battle.Movement.Stop(unit);
                AddEnergy(unit, -unit.MaxEnergy);
                BeginAttack(unit, state, target);
                return true;
            }
        }
        return false;
    }

    private void BeginAttack(Unit unit, SkillState state, Unit target)
    {
        var skill = state.Skill;
        // Basic attacks become faster by buffs, and by bonuses from the player's hero handbook.
        var speedBonus = state.IsBasic ? unit.EffectStrength(BuffEffect.AttackSpeed) + (unit.Army?.Handbook.bskillcd ?? 0) : 0;
        // However slow a unit becomes, it waits at most ten times as long as usual.
        state.CoolDown = (int)(skill.Arg.coolDown * (long)Measure.HundredPercent / Math.Max(1000, Measure.HundredPercent + speedBonus));
        var strike = _unusedStrikes.Count > 0 ? _unusedStrikes.Pop() : new Strike();
        (strike.Attacker, strike.Skill, strike.Power) = (unit, skill, battle.Damage.PowerOf(unit, skill));
        strike.TargetCount = battle.Targeting.CollectTargets(unit, skill, target, strike.Targets);
        var prepareTime = skill.Arg.preAnimation > 0 ? skill.Arg.preAnimation : _defaultPrepareTime;
        if (skill.Arg.missileType == Skill.Jump)
        {
            prepareTime = battle.Movement.JumpTo(unit, target, skill.MissileSpeed);
        }
        for (var i = 0; i < strike.TargetCount; i++)
        {
            var flight = skill.MissileSpeed > 0 && skill.Arg.missileType != Skill.Jump ? strike.Targets[i].DistanceFrom(unit.X, unit.Y) * 1000L / skill.MissileSpeed : 0;
            strike.TimesUntilHit[i] = prepareTime + (int)flight;
        }
        strike.PrepareTimeLeft = prepareTime;
        _strikes.Add(strike);
        unit.AttackTimeLeft = prepareTime + (skill.Arg.sufAnimation > 0 ? skill.Arg.sufAnimation : _defaultRecoveryTime);
        battle.Reports.SendAttack(unit, skill, state.IsBasic, prepareTime, strike.Targets.AsSpan(0, strike.TargetCount), strike.TimesUntilHit.AsSpan(0, strike.TargetCount));
        if (state.IsBasic)
        {
            AddEnergy(unit, unit.EnergyPerAttack);
            return;
        }
        battle.Outcome.RememberSkill(unit, skill, target);
        battle.Buffs.GiveBuffsToAttacker(unit, skill);
        const int maxSummons = 5;
        for (var i = 0; i < maxSummons; i++)
        {
            if (battle.Definitions.Summon(skill.Arg.summons[i]) is { } summon)
            {
                battle.Deployment.Summon(unit, summon);
            }
        }
    }

    /// <summary>Applies an attack to the targets that it hits in this frame. Returns whether all targets have been hit.</summary>
    private bool ApplyStrike(Strike strike, int time)
    {
        var (attacker, skill) = (strike.Attacker, strike.Skill);
        var message = new BMSG_ENTITY_BEATTACK { fps = battle.Frame, endFps = battle.Frame + 1, id = attacker.Id, skillId = skill.Id };
        var isOver = true;
        _hitTargets.Clear();
        for (var i = 0; i < strike.TargetCount; i++)
        {
            if (strike.TimesUntilHit[i] == Strike.AlreadyHit)
            {
                continue;
            }
            strike.TimesUntilHit[i] -= time;
            if (strike.TimesUntilHit[i] > 0)
            {
                isOver = false;
                continue;
            }
            strike.TimesUntilHit[i] = Strike.AlreadyHit;
            var target = strike.Targets[i];
            _hitTargets.Add(target);
            if (target.IsAlive)
            {
                var (loss, kind) = HitTarget(attacker, target, skill, strike.Power);
                (message.taretIds[message.dataLen], message.powers[message.dataLen], message.atkTag[message.dataLen]) = (target.Id, (int)loss, (short)kind);
                message.dataLen++;
            }
        }
        if (message.dataLen > 0)
        {
            battle.Reports.Send(BMsgTypes._BMSG_ENTITY_BEATTACK, ref message);
        }
        foreach (var target in _hitTargets)
        {
            ApplyConsequences(attacker, target, skill);
        }
        return isOver;
    }

    /// <summary>Applies a hit to one target. Returns the health that the target loses; below 0 if the target is healed.</summary>
    private (long Loss, HitKind Kind) HitTarget(Unit attacker, Unit target, Skill skill, long power)
    {
        var isBasic = skill.Arg.skillType == Skill.Basic;
        if (skill.IsFriendly)
        {
            return (-Heal(target, Measure.Raised(power, attacker.EffectStrength(BuffEffect.Healing))), HitKind.Skill);
        }
        if (isBasic && battle.Damage.Misses(attacker, target))
        {
            return (0, HitKind.Miss);
        }
        var isCritical = battle.Damage.IsCritical(attacker, skill);
        var loss = Hurt(target, attacker, battle.Damage.AfterDefence(attacker, target, skill, power, isCritical));
        var drainShare = attacker.EffectStrength(BuffEffect.Drain) + target.EffectStrength(BuffEffect.Drained);
        ChangeHealth(attacker, attacker, skill.Id, Measure.Share(loss, drainShare));
        if (isCritical)
        {
            return (loss, HitKind.Crit);
        }
        return (loss, isBasic ? HitKind.Common : HitKind.Skill);
    }

    /// <summary>Applies what follows a hit: the target falls, or gets buffs and turns against the attacker. Thorns hurt the attacker.</summary>
    private void ApplyConsequences(Unit attacker, Unit target, Skill skill)
    {
        if (!target.IsAlive)
        {
            Fall(target, attacker, skill.Id);
            return;
        }
        battle.Buffs.GiveBuffsToTarget(attacker, skill, target);
        if (skill.Arg.skillType != Skill.Basic)
        {
            foreach (var talent in attacker.SkillTalents)
            {
                battle.Buffs.GiveBuffsToTarget(attacker, talent, target);
            }
        }
        battle.Targeting.TurnAgainstAttacker(target, attacker);
        if (!skill.IsFriendly && attacker.IsAlive && target.HasEffect(BuffEffect.Thorns) && !attacker.IsBuilding)
        {
            ChangeHealth(attacker, target, skill.Id, -Math.Max(1, Measure.Share(attacker.Values.Attack, target.EffectStrength(BuffEffect.Thorns))));
        }
    }

    /// <summary>Adds health up to the maximum, and returns how much was added.</summary>
    private static long Heal(Unit unit, long health)
    {
        health = Math.Min(health, unit.MaxHealth - unit.Health);
        unit.Health += health;
        return health;
    }

    /// <summary>Hurts a unit: first its shield, then its health. Returns the lost health.</summary>
    private long Hurt(Unit unit, Unit cause, long loss)
    {
        if (unit.Shield > 0)
        {
            var absorbed = Math.Min(unit.Shield, loss);
            (unit.Shield, loss) = (unit.Shield - absorbed, loss - absorbed);
            battle.Reports.QueueValue(Property.Shield, unit.Id, unit.Shield);
        }
        loss = Math.Min(loss, unit.Health);
        unit.Health -= loss;
        AddEnergy(unit, unit.EnergyPerHitTaken);
        if (unit.IsCore)
        {
            cause.Player.CoreDamage += loss;
            battle.Outcome.QueueCoreHealth(unit.Player);
        }
        return loss;
    }

    /// <summary>Removes a unit without health from the field, unless a buff revives it.</summary>
    private void Fall(Unit unit, Unit cause, int skillId)
    {
        if (unit.IsRemovalReported || battle.Buffs.TryRevive(unit))
        {
            return;
        }
        battle.Reports.SendRemoval(unit, cause, skillId, DeathKind.Damage);
        LeaveField(unit, restTime: 0);
    }

    /// <summary>Removes a unit from its army, or a building from the field. The small buildings on a fallen building fall too.</summary>
    private void LeaveField(Unit unit, int restTime)
    {
        unit.IsRemovalReported = true;
        if (!unit.IsBuilding)
        {
            battle.Deployment.RemoveFromArmy(unit, restTime);
            return;
        }
        if (!unit.IsSmallBuilding)
        {
            battle.Field.RemoveBuilding(unit);
        }
        foreach (var building in unit.Player.Buildings)
        {
            if (building is { IsSmallBuilding: true, IsAlive: true } &&
                building.Plot.X >= unit.Plot.X && building.Plot.X < unit.Plot.EndX && building.Plot.Y >= unit.Plot.Y && building.Plot.Y < unit.Plot.EndY)
            {
                Remove(building, DeathKind.Damage);
            }
        }
        // SoulRecover heals a unit whenever an enemy's building falls.
        for (var i = 0; i < battle.Units.Count; i++)
        {
            if (battle.Units[i] is { IsAlive: true } other && other.HasEffect(BuffEffect.SoulRecover) && other.Player.IsEnemyOf(unit.Player))
            {
                ChangeHealth(other, other, sourceId: 0, Measure.Share(other.MaxHealth, other.EffectStrength(BuffEffect.SoulRecover)));
            }
        }
    }

    private void ReturnToGuardPosition(Unit unit)
    {
        if (unit.GuardPosition is { } post)
        {
            battle.Movement.MoveBack(unit, post.X, post.Y);
        }
    }
}
