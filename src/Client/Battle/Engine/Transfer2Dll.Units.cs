using Vantor.Battle.Components;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>
/// The part that describes a player's buildings, heroes and soldiers to the battle rules, when the player joins a battle. The buildings come first, because
/// the core says how large the player's island is. The skills and buffs of a unit are described before the unit itself.
/// </content>
public static partial class Transfer2Dll
{
    /// <summary>A skill for soldiers. It has no effect, because no soldier has it.</summary>
    private const int _soldierSkill = 900201;

    /// <summary>The value of KernelTag for a building that looks like a core, but isn't one.</summary>
    private const int _fakeCore = 3;

    /// <summary>The type of the talent that comes from a hero's rune.</summary>
    private const short _runeTalent = 1;

    /// <summary>The type of buildings in an <see cref="EntityArg"/>.</summary>
    private const short _buildingType = 2;

    /// <summary>The value of AttackTargetCamp for buildings that attack enemies.</summary>
    private const int _enemies = 2;

    /// <summary>
    /// Describes a building, and stores in the unit whether it is a core. Returns the side length of the island's usable square in cells, or -1 if this isn't
    /// the current battle.
    /// </summary>
    /// <param name="homeSize">Returned unchanged, unless the building is a core: then its level determines the side length.</param>
    public static int Arrange_EntityArg_Build(ulong battleId, RoleData role, BattleUnitData unit, int homeSize)
    {
        if (!IsCurrent(battleId))
        {
            return -1;
        }
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        var building = table.GetBuildingInfo(unit.tableId, unit.level - 1) ?? // the table counts levels from 0
            throw new InvalidOperationException($"玩家ID:{role.userID} 建筑ID:{unit.tableId} 等级:{unit.level}不存在"); // "This building doesn't exist at this level."
        var kind = building.aBuildingBaseInfo;
        var level = building.aBuildingLevelInfo;
        var isCore = kind.KernelTag is >= 1 and not _fakeCore;
        var core = isCore ? table.GetCoreInfo(unit.tableId, Math.Max(unit.level - 1, 0)) : null;
        homeSize = core?.HomeSize ?? homeSize;
        unit.core = core != null;

        var arg = new EntityArg
        {
            fps = role.fps,
            playerId = role.battlePlayerTmpID,
            id = unit.armyId,
            tableId = kind.Id,
            lv = level.LevelId,
            star = (short)unit.star,
            x = (short)unit.posX,
            y = (short)unit.posY,
            homeSize = (short)homeSize,
            camp = (short)role.camp,
            dir = (short)role.dir,
            hp = level.Hp,
            atk = level.Atk,
            atkMax = level.AtkMax,
            armor = level.Armor,
            res = level.Res,
            crit = level.Crit,
            hit = level.Hit,
            dodge = level.Dodge,
            type = _buildingType,
            kernelTag = (short)kind.KernelTag,
            subType = (short)kind.SubType,
            unitType = 1, // has no effect
            Energy = level.Energy,
            EnergyStart = level.EnergyStart,
            EnergyAuto = level.EnergyAuto,
            EnergyAtk = level.EnergyAtk,
            EnergyInjured = level.EnergyInjured,
            EnergyInjured_1 = level.EnergyInjured1,
            EnergyInjured_2 = level.EnergyInjured2,
            width = (short)Math.Max(kind.Width - 1, 0), // the battle rules expect the size minus 1
            height = (short)Math.Max(kind.Height - 1, 0),
            NoBlock = kind.NoBlock,
            LatticeTarget = kind.LatticeTarget,
            LatticeType = kind.LatticeType,
            DropTime = kind.DropTime,
            ConnectionSize = core?.ConnectionSize ?? 0,
            Favorite = level.Favorite,
            AttackFavorite = kind.AttackFavorite,
            AttackTargetCamp = _enemies,
            defMode = (short)unit.planMode, // whether the heroes stationed in the building stay and guard it
            changeType = kind.ChangeType,
            hpCoefficient = level.CoreCoefficient1,
            baseSkillId = Math.Max(level.BasicSkill, 0),
        };
        var rankSkill = unit.star > 0 ? SchemeMgr.singleton.GetBuildingRankInfoMgr().GetRankInfoSkillId(unit.tableId, unit.star) : 0;
        arg.skillNum = AddSkills(battleId, arg.skills, level.BasicSkill, rankSkill, level.Skill, level.DefSkill);
        BattlePlugin.Do_AddCreateEntityArg(battleId, arg);
        return homeSize;
    }

    /// <summary>Describes a hero's army: the hero, and the soldiers who fight with the hero.</summary>
    /// <param name="homeSize">Side length of the island's usable square, in cells.</param>
    public static void Arrange_ArmyArg(ulong battleId, RoleData role, ArmyData army, int homeSize)
    {
        if (!IsCurrent(battleId))
        {
            return;
        }
        var entersFieldOnItsOwn = army.CreateType == 1;
        var arg = new ArmyArg
        {
            id = army.ArmyId,
            playerId = role.battlePlayerTmpID,
            baseId = army.BaseId, // the building where the army is stationed
            tableId = army.configId, // the hero
            lv = (short)army.Level,
            star = (short)army.Star,
            camp = (short)role.camp,
            dir = (short)role.dir,
            fps = (short)role.fps,
            homeSize = (short)homeSize,
            createType = (short)(role.isOnline ? 1 : 0), // 1 if the player is online; has nothing to do with army.CreateType
            createTag = (short)(entersFieldOnItsOwn ? 2 : 0),
            cost = army.Cost,
            core = army.Core,
            handhookLv = (short)army.handhookLv,
        };
        AddTalents(battleId, army, ref arg);
        var maxKinds = arg.hero[..].Length;
        foreach (var unitsOfKind in army.UnitDatas.GroupBy(static unit => unit.tableId).Take(maxKinds))
        {
            arg.hero[arg.dataLen] = unitsOfKind.Key;
            arg.heroNum[arg.dataLen] = unitsOfKind.Count();
            arg.dataLen++;
            Arrange_HeroConfig(battleId, unitsOfKind.Key, army.Star); // all units of an army have the hero's stars
        }
        foreach (var buff in BattleLibrary.HeroBuffs) // the buffs that every hero has
        {
            Arrange_BuffArg(battleId, buff);
        }
        BattlePlugin.Do_AddArmyArg(battleId, arg);
    }

    /// <summary>Describes soldiers who defend a building.</summary>
    public static void Arrange_ArmyArg_Solider(ulong battleId, int playerId, SoldierData soldier)
    {
        Arrange_SkillArg(battleId, _soldierSkill);
        if (IsCurrent(battleId) && FindHero(soldier.configId, soldier.level) is var (_, values)) // a soldier's level is also the number of stars
        {
            Arrange_HeroConfig(battleId, soldier.configId, soldier.level);
            BattlePlugin.Do_AddSoliderArg(battleId, new SoliderArg
            {
                baseId = soldier.baseId,
                tableId = soldier.configId,
                playerId = playerId,
                time = values.ReviveTime,
                num = values.Consumption, // despite its name, the number of soldiers
                lv = (short)soldier.level,
            });
        }
    }

    /// <summary>Adds a hero's talents, with their bonuses to health, attack and armour.</summary>
    private static void AddTalents(ulong battleId, ArmyData army, ref ArmyArg arg)
    {
        var limit = arg.talentType[..].Length;
        if (SchemeMgr.singleton.GetBreakLvInfoMgr().GetBreakLvInfo(army.configId, army.breakLv) is { } breakthrough)
        {
            foreach (var talent in breakthrough.TalentList.Take(limit))
            {
                // The bonuses of a breakthrough count once for each of its talents.
                arg.exHp = arg.exHp + breakthrough.HpAdd;
                arg.exAtk = arg.exAtk + breakthrough.AtkAdd;
                arg.exArmor = arg.exArmor + breakthrough.ArmorAdd;
                AddTalent(battleId, talent.TalentType, talent.TalentId, ref arg);
            }
        }
        if (arg.talentLen < limit && SchemeMgr.singleton.GetHeroRuneInfoMgr().GetHeroRuneInfo(army.runeId) is { } rune)
        {
            arg.exHp = arg.exHp + rune.Hp;
            arg.exAtk = arg.exAtk + rune.Atk;
            arg.exArmor = arg.exArmor + rune.Armor;
            arg.exHpPer = rune.HpPer;
            arg.exAtkPer = rune.AtkPer;
            arg.exArmorPer = rune.ArmorPer;
            AddTalent(battleId, _runeTalent, rune.SkillId, ref arg);
        }
    }

    private static void AddTalent(ulong battleId, short type, int skillId, ref ArmyArg arg)
    {
        arg.talentType[arg.talentLen] = type;
        arg.talentSkillId[arg.talentLen] = skillId;
        arg.talentLen++;
        Arrange_SkillArg(battleId, skillId);
    }
}
