using Vantor.Battle.Components;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>The part that describes players: their islands, their spells, and the bonuses for all their heroes.</content>
public static partial class Transfer2Dll
{
    /// <summary>Describes a player to the battle rules. The player's armies and buildings have to be described before.</summary>
    /// <param name="homeDist">Number of cells between the defender's island and an attacker's.</param>
    /// <param name="homeSize">Side length of the island's usable square, in cells.</param>
    /// <param name="defBossHp">Health of the defender's core after earlier battles; 0 if the core is undamaged.</param>
    public static void Arrange_PlayerArg(ulong battleId, RoleData role, int homeDist, int homeSize, long defBossHp)
    {
        if (!IsCurrent(battleId))
        {
            return;
        }
        var arg = new PlayerArg
        {
            fps = role.fps,
            battleId = battleId,
            playerId = (long)role.userID,
            id = role.battlePlayerTmpID,
            camp = (short)role.camp,
            dir = (short)role.dir,
            angle = (short)role.angle,
            homeSize = (short)homeSize,
            homeDis = (short)homeDist,
            startTag = role.eBattleStatus, // has no effect
            defBossHp = role.camp == E_Camp.Defend ? defBossHp : 0,
            allHeroArg = role.allHeroArg,
        };
        foreach (var magic in role.magics.Take(arg.magicSkills[..].Length))
        {
            arg.magicSkillCost[arg.magicSkillNum] = magic.Cost;
            arg.magicMagicIds[arg.magicSkillNum] = magic.MarkId;
            arg.magicSkills[arg.magicSkillNum++] = magic.SkillId;
            Arrange_SkillArg(battleId, magic.SkillId);
        }
        arg.raceAuraBuffNum = AddAll(battleId, role.raceBuffIDs, arg.raceAuraBuffIds, Arrange_BuffArg); // until Arrange_PlayerRaceAura sets others
        BattlePlugin.Do_AddPlayerArg(battleId, arg);
        if (role.camp == E_Camp.Defend) // the defender's island is in the middle
        {
            BattlePlugin.Do_SetDefenderHomeSize(battleId, homeSize, homeDist);
        }
        AddHandbook(battleId, role);
    }

    /// <summary>Sets the buffs that a player's heroes get for their races.</summary>
    /// <param name="raceLv">Level of the bonus for heroes of the same race; 0 or -1 for none.</param>
    /// <param name="blackRaceLv">Level of the bonus for heroes of the shadow race. Ignored if raceLv is at least 1.</param>
    public static void Arrange_PlayerRaceAura(ulong battleId, ulong userId, int raceLv, int blackRaceLv)
    {
        var buffs = HeroInfoMgr.GetAllRaceBuffId(raceLv, blackRaceLv);
        if (IsCurrent(battleId) && buffs.Count > 0)
        {
            var arg = new PlayerRaceAuraBuff { battleId = battleId, playerId = (long)userId };
            arg.raceAuraBuffNum = AddAll(battleId, buffs, arg.raceAuraBuffIds, Arrange_BuffArg);
            BattlePlugin.Do_AddPlayerRaceAuraArg(battleId, arg);
        }
    }

    /// <summary>Adds what all heroes of a player gain from the handbook.</summary>
    private static void AddHandbook(ulong battleId, RoleData role)
    {
        if (role.handhookLv >= 1 && SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfo(role.handhookLv) is { } bonus)
        {
            BattlePlugin.Do_AddPlayerHandhookArg(battleId, role.battlePlayerTmpID, new PlayerHandhookArg
            {
                hp = bonus.Hp,
                hpPer = bonus.HpPer,
                atk = bonus.Atk,
                atkPer = bonus.AtkPer,
                armor = bonus.Armor,
                armorPer = bonus.ArmorPer,
            });
        }
    }
}
