using Vantor.Battle;
using Vantor.Battle.Components;

namespace Vantor.UI.Battle;

/// <summary>What players read of whom they fight. Monsters have the number of a text as their name.</summary>
internal static class Opponents
{
    /// <summary>Null as long as he isn't there.</summary>
    public static RoleData? GetOpponent(this Comp_DataMgr battle) =>
        battle.TryGetRoleData(battle.ownerUID == battle.targetUID ? battle.initiatorUID : battle.targetUID);

    public static string GetName(this Comp_DataMgr battle, RoleData role)
    {
        if (battle.Kind.OpponentName != 0)
        {
            return Text(battle.Kind.OpponentName);
        }
        if (FindRobot(role) is { } robot)
        {
            return Text(robot.NameId);
        }
        return !battle.Kind.IsAgainstPlayer && int.TryParse(role.nickName, out var name) ? Text(name) : Label.Escape(role.nickName);
    }

    public static Sprite? GetPortrait(this Comp_DataMgr battle, RoleData role)
    {
        var icons = UIResourcesMgr.GetInstance();
        if (battle.Kind.OpponentFace is { } face)
        {
            return icons.GetHeroIcon_Small(face());
        }
        if (FindRobot(role) is { } robot)
        {
            return icons.GetHeroIcon_Small(robot.Avatar);
        }
        var leader = role.Armies.Values.FirstOrDefault(static army => army.eEntity == E_Entity.Hero);
        return !battle.Kind.IsAgainstPlayer && leader != null ? icons.GetHeroIcon_Small(leader.configId) : icons.GetPlayerHeadIcon(role.faceName);
    }

    /// <summary>Someone whom the game provides for the showdown; null for all others.</summary>
    private static ArenaRobInfo? FindRobot(RoleData role) => role.nickName == "" ? SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRobInfo((int)role.userID) : null;
}
