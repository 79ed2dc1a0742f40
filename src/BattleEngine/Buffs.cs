namespace Vantor.BattleEngine;

/// <summary>Gives buffs to units, applies their effects, and removes them.</summary>
internal sealed class Buffs(Battle battle)
{
    /// <summary>Number of buffs that a skill can give, the length of <see cref="SkillArg.buffs"/>.</summary>
    private const int _maxSkillBuffs = 5;

    /// <summary>Gives a new unit its permanent buffs. Call it before reporting the unit to the client, since it changes the health.</summary>
    public void AddPermanentBuffs(Unit unit)
    {
        // The unit's own talents. A building's talents for heroes are given further below.
        foreach (var state in unit.Skills)
        {
            if (state.Skill.Arg.skillType == Skill.Talent && state.Skill.Arg.triggerType is not (Skill.ForIsland or Skill.ForGarrison))
            {
                AddPermanent(unit, state.Skill);
            }
        }
        if (unit.Army is not { Kind: UnitKind.Hero } army)
        {
            return;
        }
        const short maxTalents = 5;
        for (var i = 0; i < Math.Clamp(army.Arg.talentLen, (short)0, maxTalents); i++)
        {
            if (battle.Definitions.Skill(army.Arg.talentSkillId[i]) is { } talent)
            {
                AddPermanent(unit, talent);
            }
        }
        // The talents that buildings have for all heroes of the island, or for the heroes stationed in them.
        foreach (var building in unit.Player.Buildings)
        {
            var isStationedHere = building.BuildingId == army.BaseId;
            foreach (var state in building.Skills)
            {
                if (building.IsAlive && (state.Skill.Arg.triggerType == Skill.ForIsland || (state.Skill.Arg.triggerType == Skill.ForGarrison && isStationedHere)))
                {
                    AddPermanent(unit, state.Skill);
                }
            }
        }
        foreach (var id in BattleLibrary.HeroBuffs) // the buffs that every hero has
        {
            AddPermanent(unit, id);
        }
        foreach (var id in unit.Player.Auras) // the buffs that the player's heroes have because of their races
        {
            AddPermanent(unit, id);
        }
    }

    /// <summary>
    /// Gives a skill's buffs to its target. If the skill is used against enemies, the target gets only the harmful buffs, and
    /// <see cref="GiveBuffsToAttacker"/> gives the others to the unit itself.
    /// </summary>
    public void GiveBuffsToTarget(Unit unit, Skill skill, Unit target)
    {
        for (var i = 0; i < _maxSkillBuffs; i++)
        {
            if (battle.Definitions.Buff(skill.Arg.buffs[i]) is { } buff && (buff.IsHarmful || skill.IsFriendly) && battle.Dice.Succeeds(skill.Arg.buffPros[i]))
            {
                Give(target, buff, unit, skill.Arg.enhance);
            }
        }
    }

    /// <summary>Gives a unit the good buffs of the skill that it uses, if this is a skill against enemies.</summary>
    public void GiveBuffsToAttacker(Unit unit, Skill skill)
    {
        for (var i = 0; i < _maxSkillBuffs; i++)
        {
            if (battle.Definitions.Buff(skill.Arg.buffs[i]) is { IsHarmful: false } buff && !skill.IsFriendly && battle.Dice.Succeeds(skill.Arg.buffPros[i]))
            {
                Give(unit, buff, unit, skill.Arg.enhance);
            }
        }
    }

    /// <summary>Revives a fallen unit if it has a buff for that, which is then used up.</summary>
    public bool TryRevive(Unit unit)
    {
        foreach (var active in unit.Buffs)
        {
            foreach (var effect in active.Buff.Effects)
            {
                if (effect.Effect is BuffEffect.Revival or BuffEffect.Rebirth) // both do the same
                {
                    unit.Health = Math.Max(1, Measure.Share(unit.MaxHealth, active.StrengthOf(effect)));
                    Remove(unit, active);
                    battle.Reports.SendRevival(unit);
                    return true;
                }
            }
        }
        return false;
    }

    /// <summary>Makes a unit's buffs act at their regular heartbeats, and removes those whose time is over.</summary>
    /// <param name="time">Length of the frame in milliseconds.</param>
    public void Run(Unit unit, int time)
    {
        var hasHealthLimit = false;
        for (var i = unit.Buffs.Count - 1; i >= 0 && unit.IsAlive; i--)
        {
            if (i >= unit.Buffs.Count)
            {
                continue; // the previous buff's effects have removed buffs, so there is none at this index any more
            }
            var active = unit.Buffs[i];
            hasHealthLimit |= active.HealthLimit > 0;
            if (active.Buff.Arg.heartbeatTime > 0 && (active.TimeUntilHeartbeat -= time) <= 0)
            {
                active.TimeUntilHeartbeat += active.Buff.Arg.heartbeatTime;
                ApplyEffects(unit, active);
            }
            if (active.TimeLeft >= 0 && (active.TimeLeft -= Math.Min(active.TimeLeft, time)) == 0 && unit.IsAlive)
            {
                Remove(unit, active);
            }
        }
        if (hasHealthLimit) // whether such a buff counts depends on the unit's current health
        {
            SumEffects(unit);
        }
    }

    /// <summary>Gives a unit the buffs of a talent permanently.</summary>
    private void AddPermanent(Unit unit, Skill talent)
    {
        unit.WeakenedTargetBonus += talent.Arg.DebuffEnhance;
        if (talent.Arg.triggerType == Skill.ForSkillTargets)
        {
            unit.SkillTalents.Add(talent);
            return;
        }
        for (var i = 0; i < _maxSkillBuffs; i++)
        {
            if (battle.Definitions.Buff(talent.Arg.buffs[i]) is { } buff)
            {
                Add(unit, buff, new ActiveBuff(buff, unit, talent.Arg.enhance, talent.Arg.lifeMax) { TimeLeft = -1 });
            }
        }
    }

    private void AddPermanent(Unit unit, int buffId)
    {
        if (battle.Definitions.Buff(buffId) is { } buff)
        {
            Add(unit, buff, new ActiveBuff(buff, unit, strength: 0, healthLimit: 0) { TimeLeft = -1 });
        }
    }

    /// <summary>Gives a buff to a unit. A buff with an area goes to the units nearby.</summary>
    /// <param name="strength">In ten-thousandths, for effects of the buff that have no strength of their own; 0 for none.</param>
    private void Give(Unit unit, Buff buff, Unit giver, int strength)
    {
        if (buff.Arg.areaEffect == 0)
        {
            GiveToOne(unit, buff, giver, strength);
        }
        else
        {
            GiveAround(unit, buff, giver, strength, buff);
        }
    }

    /// <summary>Gives a buff to the units near a unit: to enemies if it is harmful, otherwise to the giver's friends.</summary>
    /// <param name="area">The buff whose radius and number of units apply. Differs from <paramref name="buff"/> only for <see cref="BuffEffect.Binding"/>.</param>
    private void GiveAround(Unit unit, Buff buff, Unit giver, int strength, Buff area)
    {
        var remaining = Math.Max((short)1, area.Arg.maxNum);
        for (var i = 0; i < battle.Units.Count && remaining > 0; i++)
        {
            var other = battle.Units[i];
            // Small buildings, which stand on another building, get no buffs.
            if (other is { IsAlive: true, IsSmallBuilding: false } && !(other.IsBuilding && buff.StunsRootsOrTaunts) &&
                other.Player.IsEnemyOf(giver.Player) == buff.IsHarmful && (buff.IsHarmful || Targeting.Supports(giver, other)) &&
                other.DistanceFrom(unit.X, unit.Y) <= area.Radius)
            {
                GiveToOne(other, buff, giver, strength);
                remaining--;
            }
        }
    }

    /// <summary>Gives a buff to a single unit. A buff without a duration takes effect once and isn't kept.</summary>
    private void GiveToOne(Unit unit, Buff buff, Unit giver, int strength)
    {
        if (!unit.IsAlive || (unit.IsBuilding && buff.StunsRootsOrTaunts))
        {
            return;
        }
        var time = buff.StunsRootsOrTaunts ? (int)Measure.Raised(buff.Arg.lastTime, -unit.EffectStrength(BuffEffect.Immunity)) : buff.Arg.lastTime;
        var active = new ActiveBuff(buff, giver, strength, healthLimit: 0) { TimeLeft = time };
        if (time > 0)
        {
            Add(unit, buff, active);
            return;
        }
        battle.Reports.SendBuff(unit, active, BuffChange.Once);
        ApplyEffects(unit, active);
    }

    /// <summary>Adds an active buff to a unit. The new buff replaces an earlier one of its kind or group.</summary>
    private void Add(Unit unit, Buff buff, ActiveBuff active)
    {
        foreach (var dispelledId in buff.Arg.dispels)
        {
            if (dispelledId > 0 && Find(unit, dispelledId, group: 0) is { } dispelled)
            {
                Remove(unit, dispelled);
            }
        }
        var earlier = active.TimeLeft < 0 ? null : Find(unit, buff.Id, buff.Arg.group); // permanent buffs add up, even if they are the same
        if (earlier != null)
        {
            active.Layers = earlier.Buff == buff ? Math.Min(earlier.Layers + 1, Math.Max(1, buff.Arg.overlapNum)) : 1;
            active.TimeUntilHeartbeat = earlier.Buff == buff ? earlier.TimeUntilHeartbeat : active.TimeUntilHeartbeat;
            unit.Buffs.Remove(earlier);
        }
        unit.Buffs.Add(active);
        SumEffects(unit);
        ApplyStartEffects(unit, active);
        if (active.TimeLeft >= 0 && earlier?.Buff != buff)
        {
            if (earlier != null)
            {
                battle.Reports.SendBuff(unit, earlier, BuffChange.Ends);
            }
            battle.Reports.SendBuff(unit, active, BuffChange.Begins);
        }
    }

    /// <summary>Applies those effects of a buff that happen once, when it begins.</summary>
    private void ApplyStartEffects(Unit unit, ActiveBuff active)
    {
        foreach (var effect in active.Buff.Effects)
        {
            var strength = active.StrengthOf(effect);
            switch (effect.Effect)
            {
                case BuffEffect.Shield:
                    var shield = Measure.Raised(Measure.Share(unit.MaxHealth, strength), active.Giver.EffectStrength(BuffEffect.ShieldStrength));
                    unit.Shield = Math.Max(unit.Shield, shield);
                    battle.Reports.QueueValue(Property.Shield, unit.Id, unit.Shield);
                    break;
                case BuffEffect.MaxHealth:
                    var before = unit.MaxHealth;
                    unit.MaxHealth = Measure.Raised(unit.Values.Health, unit.EffectStrength(BuffEffect.MaxHealth));
                    unit.Health += Math.Max(0, unit.MaxHealth - before);
                    break;
                case BuffEffect.Energy when active.TimeLeft < 0: // ApplyEffects gives the energy of buffs that aren't permanent
                    unit.Energy = (int)Math.Min(unit.MaxEnergy, unit.Energy + Measure.Share(unit.MaxEnergy, strength));
                    break;
                case BuffEffect.Dizzy or BuffEffect.Frozen or BuffEffect.Paralysed:
                    battle.Actions.Interrupt(unit);
                    break;
                case BuffEffect.Rooted:
                    battle.Movement.Stop(unit);
                    break;
                case BuffEffect.Taunted:
                    unit.Target = active.Giver;
                    break;
                // Gives another buff, whose id takes the place of the strength.
                case BuffEffect.Binding
                    when active.Buff.Arg.heartbeatTime == 0 && battle.Definitions.Buff(strength) is { } bound && bound != active.Buff:
                    Add(unit, bound, new ActiveBuff(bound, active.Giver, strength: 0, healthLimit: 0) { TimeLeft = active.TimeLeft });
                    break;
            }
        }
    }

    /// <summary>Applies those effects of a buff that happen at every heartbeat or, for a buff without a duration, once.</summary>
    private void ApplyEffects(Unit unit, ActiveBuff active)
    {
        foreach (var effect in active.Buff.Effects)
        {
            if (effect.Effect == BuffEffect.Health)
            {
                const int nothing = 0;
                const int maxHealth = 3;
                var source = effect.Source switch { nothing => 0, maxHealth => unit.MaxHealth, _ => active.Giver.Values.Attack };
                var change = (Measure.Share(source, active.StrengthOf(effect)) + effect.Value) * active.Layers;
                battle.Actions.ChangeHealth(unit, active.Giver, active.Buff.Id, change);
            }
            else if (effect.Effect == BuffEffect.Energy)
            {
                battle.Actions.AddEnergy(unit, (int)Measure.Share(unit.MaxEnergy, active.StrengthOf(effect)));
            }
            else if (effect.Effect == BuffEffect.Binding && battle.Definitions.Buff(effect.Strength) is { } bound) // here, Strength is a buff's id
            {
                GiveAround(unit, bound, active.Giver, strength: active.Strength, active.Buff);
            }
        }
    }

    private void Remove(Unit unit, ActiveBuff active)
    {
        if (!unit.Buffs.Remove(active))
        {
            return;
        }
        SumEffects(unit);
        if (unit.Shield > 0 && !unit.HasEffect(BuffEffect.Shield))
        {
            unit.Shield = 0;
            battle.Reports.QueueValue(Property.Shield, unit.Id, 0);
        }
        if (active.TimeLeft >= 0)
        {
            battle.Reports.SendBuff(unit, active, BuffChange.Ends);
        }
    }

    /// <summary>Returns the unit's buff with this id or group; 0 stands for no group. Permanent buffs don't count.</summary>
    private static ActiveBuff? Find(Unit unit, int id, int group)
    {
        foreach (var active in unit.Buffs)
        {
            if (active.TimeLeft >= 0 && (active.Buff.Id == id || (group > 0 && active.Buff.Arg.group == group)))
            {
                return active;
            }
        }
        return null;
    }

    /// <summary>Updates the unit's total of each effect.</summary>
    private static void SumEffects(Unit unit)
    {
        Array.Clear(unit.Effects);
        foreach (var active in unit.Buffs)
        {
            if (active.HealthLimit == 0 || unit.Health * Measure.HundredPercent <= unit.MaxHealth * active.HealthLimit)
            {
                foreach (var effect in active.Buff.Effects)
                {
                    unit.Effects[(int)effect.Effect] += active.StrengthOf(effect) * active.Layers;
                }
            }
        }
    }
}
