using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Sys.KingExpedition;

namespace Vantor.UI.Battle;

/// <summary>What players read of whom they fight. Monsters have the number of a text as their name.</summary>
internal static class Opponents
{
    /// <summary>The two who train newcomers: heroes.</summary>
    private static readonly int[] _trainers = [1403, 1301];

    public static bool IsAgainstMonsters(this E_CombatType kind) =>
        kind is not (E_CombatType.Plunder or E_CombatType.Arena or E_CombatType.PVP or E_CombatType.RealTime_Arena or E_CombatType.Trial);

    /// <summary>Null as long as he isn't there.</summary>
    public static RoleData? GetOpponent(this Comp_DataMgr battle) =>
        battle.TryGetRoleData(battle.ownerUID == battle.targetUID ? battle.initiatorUID : battle.targetUID);

    public static string GetName(this Comp_DataMgr battle, RoleData role)
    {
        const int trainer = 121;
        var texts = GameStringMgr.GetInstance();
        if (battle.eCombatType == E_CombatType.NewcomerGuide)
        {
            return texts.GetGameString(trainer);
        }
        if (role.nickName == "" && SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRobInfo((int)role.userID) is { } robot)
        {
            return texts.GetGameString(robot.NameId);
        }
        return battle.eCombatType.IsAgainstMonsters() && int.TryParse(role.nickName, out var name) ? texts.GetGameString(name) : Label.Escape(role.nickName);
    }

    public static Sprite? GetPortrait(this Comp_DataMgr battle, RoleData role)
    {
        var icons = UIResourcesMgr.GetInstance();
        if (battle.eCombatType == E_CombatType.NoviceDungeon)
        {
            var training = KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex ?? 0;
            return icons.GetHeroIcon_Small(_trainers[Math.Clamp(training, 0, _trainers.Length - 1)]);
        }
        var leader = role.Armies.Values.FirstOrDefault(static army => army.eEntity == E_Entity.Hero);
        return battle.eCombatType.IsAgainstMonsters() && leader != null ? icons.GetHeroIcon_Small(leader.configId) : icons.GetPlayerHeadIcon(role.faceName);
    }
}
