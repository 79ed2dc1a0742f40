using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>The checks before an attack, for all menus with an attack button.</summary>
internal static class AttackChecks
{
    /// <summary>Whether the player can't attack, because the player's island is in a battle or follows a captain. If so, shows the reason.</summary>
    public static bool ExplainIfBusy()
    {
        var user = PlayerSys.OwnId;
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, user) is HomeData { IsBattleState: true })
        {
            Toast(SharedTexts.IsFighting);
            return true;
        }
        if (TeamController.singleton.IsTeamFollowState(user))
        {
            Toast(SharedTexts.NotWhileFollowing);
            return true;
        }
        return false;
    }

    /// <summary>Shows why an attack isn't possible. Always returns false, so that callers can return the result.</summary>
    public static bool Refuse(int text)
    {
        Toast(text);
        return false;
    }
}
