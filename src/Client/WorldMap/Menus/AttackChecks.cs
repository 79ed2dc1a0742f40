using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>What menus with an attack button have in common: the checks before an attack.</summary>
internal static class AttackChecks
{
    /// <summary>Shows a message if the player can't attack because the island is in a battle or follows a captain. Returns whether this is so.</summary>
    public static bool RefuseWhileBusy()
    {
        var user = PlayerSys.OwnId;
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, user) is HomeData { IsBattleState: true })
        {
            Toast(SharedTexts.IsFighting);
            return true;
        }
        if (TeamController.singleton.IsTeamFollowState(user))
        {
            Toast(SharedTexts.FollowsCaptain);
            return true;
        }
        return false;
    }

    /// <summary>Shows why an attack isn't possible. Always returns false.</summary>
    public static bool Refuse(int text)
    {
        Toast(text);
        return false;
    }
}
