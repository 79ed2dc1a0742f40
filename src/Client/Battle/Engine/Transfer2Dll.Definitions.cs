using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>
/// The part that describes heroes, skills, buffs and summons to the battle rules. Each is sent once per battle, after everything that it refers to.
/// Values that the tables mark as <c>[Unread]</c> are sent as well, but the battle rules ignore them.
/// </content>
public static partial class Transfer2Dll
{
    /// <summary>The kind of summon that brings a hero.</summary>
    private const int _heroSummon = 2;

    /// <summary>The skills and buffs that are being sent. Prevents an endless loop when they refer back to themselves.</summary>
    private static readonly HashSet<object> _beingSent = [];

    /// <summary>Describes a hero to the battle rules. Does nothing if the table lacks the hero or this number of stars.</summary>
    public static void Arrange_HeroConfig(ulong battleId, int heroId, int star)
    {
        if (BattlePlugin.Do_IsExistHeroConfig(battleId, heroId, star) || FindHero(heroId, star) is not var (hero, starInfo))
        {
            return;
        }
        var arg = new HeroConfigArg
        {
            id = heroId,
            star = starInfo.Star,
            quality = hero.Quality,
            hp = starInfo.Hp,
            atk = starInfo.Atk,
            atkMax = starInfo.AtkMax,
            armor = starInfo.Armor,
            crit = starInfo.Crit,
            hit = starInfo.Hit,
            dodge = starInfo.Dodge,
            addHp = starInfo.HpAdd,
            addAtk = starInfo.AtkAdd,
            addArmor = starInfo.ArmorAdd,
            hpC = starInfo.HpC,
            armorC = starInfo.ArmorC,
            atkC = starInfo.AtkC,
            powerC = starInfo.PowC,
            speed = starInfo.Move,
            type = hero.Type,
            subType = hero.Race,
            AtkMethod = hero.AtkMethod,
            marchingType = hero.ArmyType,
            favorite = hero.Favorite,
            attackFavorite = hero.AttackFavorite,
            AttackTargetCamp = hero.Camp,
            lockMarchingType = hero.DisFavorite,
            consumption = starInfo.Consumption,
            energy = starInfo.Energy,
            energyStart = starInfo.EnergyStart,
            energyAuto = starInfo.EnergyAuto,
            energyAtk = starInfo.EnergyAtk,
            energyInjured = starInfo.EnergyInjured,
            energyInjured_1 = starInfo.EnergyInjured1,
            energyInjured_2 = starInfo.EnergyInjured2,
            reviveType = starInfo.ReviveType,
            reviveTime = starInfo.ReviveTime,
            reviveLimit = (short)starInfo.ReviveLimit,
            TacticsTime = starInfo.TacticsTime,
        };
        arg.skillNum = AddSkills(battleId, arg.skills, starInfo.BasicSkill, starInfo.Skill);
        BattlePlugin.Do_AddHeroConfig(battleId, arg);
    }

    /// <summary>Whether the skill has been described to the battle rules.</summary>
    public static bool bExistSkillArg(ulong battleId, int id) => IsCurrent(battleId) && BattlePlugin.Do_IsExistSkillArg(battleId, id);

    /// <summary>Whether the buff has been described to the battle rules.</summary>
    public static bool bExistBuffArg(ulong battleId, int id) => IsCurrent(battleId) && BattlePlugin.Do_IsExistBuffArg(battleId, id);

    /// <summary>Whether the summon has been described to the battle rules.</summary>
    public static bool bExistSummonerArg(ulong battleId, int id) => IsCurrent(battleId) && BattlePlugin.Do_IsExistSummonArg(battleId, id);

    /// <summary>Describes a skill to the battle rules, once per battle.</summary>
    public static void Arrange_SkillArg(ulong battleId, int skillId)
    {
        if (!IsCurrent(battleId) || skillId < 1 || bExistSkillArg(battleId, skillId) ||
            SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(skillId) is not { } skill || !_beingSent.Add(skill))
        {
            return;
        }
        try
        {
            Send(battleId, skill);
        }
        finally
        {
            _beingSent.Remove(skill); // even after an exception, because the next battle needs the skill
        }
    }

    private static void Send(ulong battleId, SkillInfo skill)
    {
        var arg = new SkillArg
        {
            id = skill.Id,
            mark = skill.Mark,
            lv = (short)skill.Lv,
            powc = skill.PowC,
            skillType = skill.SkillType,
            camp = skill.Camp,
            marchingType = skill.MarchingType,
            warriorType = skill.WarriorType,
            targetFavorite = skill.TargetFavorite,
            triggerType = skill.TriggerType,
            probability = skill.Probability,
            lifeMax = skill.LifeMax,
            cost = skill.Cost,
            missileType = skill.MissileType,
            missileSpeed = skill.MissileSpeed,
            areaEffect = skill.AreaEffect,
            rangeValue = skill.RangeValue,
            angleValue = skill.AngleValue,
            minRange = skill.MinCastDistance,
            maxRange = skill.MaxCastDistance,
            maxNum = skill.MaxNum,
            coolDown = skill.Cooldown,
            damageSource = skill.DamageSource,
            damageType = skill.DamageType,
            enhance = skill.Enhance,
            damageValue = skill.DamageValue,
            extraMarchingType = skill.ExtraMarchingType,
            extraWarriorType = skill.ExtraWarriorType,
            extraEnhance = skill.ExtraEnhance,
            preAnimation = skill.PreAnimation,
            sufAnimation = skill.SuffixAnimation,
            crit = skill.Crit,
            initialCooldown = skill.InitialCooldown,
            RepelValue = skill.RepelValue,
            RepelSpeed = skill.RepelSpeed,
            DebuffEnhance = skill.DebuffEnhance,
        };
        arg.buffNum = AddAll(battleId, skill.Buffs, arg.buffs, Arrange_BuffArg);
        for (var i = 0; i < Math.Min(arg.buffs[..].Length, skill.BuffPros.Count); i++)
        {
            arg.buffPros[i] = arg.buffs[i] > 0 ? skill.BuffPros[i] : 0;
        }
        arg.summonNum = AddAll(battleId, skill.Summons, arg.summons, Arrange_SummonerArg);
        arg.exSkillNum = AddAll(battleId, skill.ExSkills, arg.exSkills, Arrange_SkillArg);
        BattlePlugin.Do_AddSkillArg(battleId, arg);
    }

    /// <summary>Describes a buff to the battle rules, once per battle.</summary>
    public static void Arrange_BuffArg(ulong battleId, int buffId)
    {
        if (!IsCurrent(battleId) || buffId < 1 || bExistBuffArg(battleId, buffId) ||
            SchemeMgr.singleton.GetBuffInfoMgr().GetBuffInfo(buffId) is not { } buff || !_beingSent.Add(buff))
        {
            return;
        }
        try
        {
            Send(battleId, buff);
        }
        finally
        {
            _beingSent.Remove(buff);
        }
    }

    private static void Send(ulong battleId, BuffInfo buff)
    {
        var arg = new BuffArg
        {
            id = buff.BuffId,
            type = buff.Type,
            mark = buff.Mark,
            displayType = buff.DisplayType,
            camp = buff.Camp,
            marchingType = buff.MarchingType,
            warriorType = buff.WarriorType,
            mode = buff.Mode,
            probability = buff.Probability,
            delay = buff.Delay,
            remove = buff.Remove,
            areaEffect = buff.AreaEffect,
            range = buff.Range,
            angle = buff.Angle,
            maxNum = (short)buff.MaxNum,
            lastTime = buff.LastTime,
            immunity = buff.Immunity,
            heartbeatTime = buff.HeartbeatTime,
            overlapType = buff.OverlapType,
            overlapNum = buff.OverlapNum,
            group = buff.Group,
            crit = buff.Crit,
            interrupt = buff.Interrupt,
            targetFavorite = buff.TargetFavorite,
        };
        arg.dispelNum = AddAll(battleId, buff.Dispel, arg.dispels, static (_, _) => { }); // buffs that this one removes; their ids are enough
        for (var i = 0; i < Math.Min(arg.effects[..].Length, buff.Effect.Count); i++)
        {
            if (buff.Effect[i] == 0)
            {
                continue;
            }
            arg.effectNum++;
            arg.effects[i] = buff.Effect[i];
            arg.damageSource[i] = buff.DamageSource.ElementAtOrDefault(i);
            arg.damageType[i] = buff.DamageType.ElementAtOrDefault(i);
            arg.enhances[i] = buff.Enhance.ElementAtOrDefault(i);
            arg.values[i] = buff.Value.ElementAtOrDefault(i);
            if (buff.Effect[i] == (int)BuffEffect.Binding)
            {
                Arrange_BuffArg(battleId, arg.enhances[i]); // the id of the buff that this one gives
            }
        }
        BattlePlugin.Do_AddBuffArg(battleId, arg);
    }

    /// <summary>Describes a summon to the battle rules, once per battle.</summary>
    public static void Arrange_SummonerArg(ulong battleId, int summonId)
    {
        if (!IsCurrent(battleId) || summonId < 1 || bExistSummonerArg(battleId, summonId) ||
            SchemeMgr.singleton.GetSummonnerInfoMgr().GetSummonerInfo(summonId) is not { } summon)
        {
            return;
        }
        var arg = new SummonArg
        {
            id = (uint)summon.Id,
            Mark = (uint)summon.Mark,
            SummonType = (ushort)summon.SummonType,
            HeartbeatTime = (ushort)summon.HeartbeatTime,
            LastTime = (uint)summon.LastTime,
            AffectLength = (ushort)summon.AffectLength,
            AffectWidth = (ushort)summon.AffectWidth,
            SummonValue = summon.SummonValue,
            BattleType = summon.BattleType,
            PropertyType = summon.PropertyType,
            Effect = summon.Effect,
            Quantity = summon.Quantity,
            Enhance = (short)summon.Enhance,
            HpPercent = summon.HpEnhance,
            SubType = summon.SubType,
            PositionType = summon.PositionType,
        };
        if (summon.BufferID > 0)
        {
            arg.buffNum = 1;
            arg.BufferID[0] = (uint)summon.BufferID; // has no effect in the battle rules, so the buff itself isn't sent
        }
        if (summon.SummonType == _heroSummon)
        {
            Arrange_HeroConfig(battleId, heroId: summon.SummonValue, star: 1);
        }
        BattlePlugin.Do_AddSummonInfoArg(battleId, arg);
    }

    private static (HeroBaseInfo Hero, HeroStarInfo Star)? FindHero(int heroId, int star) =>
        SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(heroId, star) is { aHeroBaseInfo: { } hero, aHeroStarInfo: { } starInfo } ? (hero, starInfo) : null;

    /// <summary>Sends the given skills, and fills the slots with their ids. Leaves out ids of 0. Returns the number of skills.</summary>
    private static short AddSkills(ulong battleId, Span<int> slots, params ReadOnlySpan<int> skills)
    {
        short count = 0;
        foreach (var skill in skills)
        {
            if (skill > 0 && count < slots.Length)
            {
                slots[count++] = skill;
                Arrange_SkillArg(battleId, skill);
            }
        }
        return count;
    }

    /// <summary>Sends everything with a positive id, and writes each id into the slot with the same index. Returns the number of ids.</summary>
    private static short AddAll(ulong battleId, List<int> ids, Span<int> slots, Action<ulong, int> send)
    {
        short count = 0;
        for (var i = 0; i < Math.Min(ids.Count, slots.Length); i++)
        {
            if (ids[i] > 0)
            {
                slots[i] = ids[i];
                count++;
                send(battleId, ids[i]);
            }
        }
        return count;
    }
}
