using Vantor.Battle.Components;

namespace Vantor.UI.Battle;

/// <summary>Finds the name and the portrait to show for a player or monster in a battle.</summary>
internal static class Opponents
{
    /// <summary>Returns the opponent of this device's player; null until the opponent's data has arrived.</summary>
    public static RoleData? GetOpponent(this Comp_DataMgr battle) =>
        battle.TryGetRoleData(battle.ownerUID == battle.targetUID ? battle.initiatorUID : battle.targetUID);

    public static string GetName(this Comp_DataMgr battle, RoleData role)
    {
        if (battle.Kind.OpponentName != 0)
        {
            return Text(battle.Kind.OpponentName);
        }
        return !battle.Kind.IsAgainstPlayer && int.TryParse(role.nickName, out var textId) ? Text(textId) : GetName(role.nickName, role.userID);
    }

    /// <summary>Returns the name of a player, or of a robot, which the game provides as an opponent.</summary>
    public static string GetName(string name, ulong user) => FindRobot(name, user) is { } robot ? Text(robot.NameId) : Label.Escape(name);

    public static Sprite? GetPortrait(this Comp_DataMgr battle, RoleData role)
    {
        var icons = UIResourcesMgr.GetInstance();
        if (battle.Kind.OpponentFace is { } face)
        {
            return icons.GetHeroIcon_Small(face());
        }
        if (FindRobot(role.nickName, role.userID) is { } robot)
        {
            return icons.GetPlayerHeadIcon(robot.Avatar.ToString());
        }
        var leader = role.Armies.Values.FirstOrDefault(static army => army.eEntity == E_Entity.Hero);
        return !battle.Kind.IsAgainstPlayer && leader != null ? icons.GetHeroIcon_Small(leader.configId) : icons.GetPlayerHeadIcon(role.faceName);
    }

    /// <summary>Returns the table row of a robot; null for all other opponents. Robots have an empty name in the server's messages.</summary>
    private static ArenaRobInfo? FindRobot(string name, ulong user) => name == "" ? SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRobInfo((int)user) : null;
}
