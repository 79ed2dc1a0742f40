using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>What the menus of monsters have in common: the checks before an attack.</summary>
internal static class MonsterAttack
{
    /// <summary>Whether the player can't attack because the island is in a battle or follows a captain. If so, tells the player.</summary>
    public static bool IsHomeBusy()
    {
        var user = PlayerSys.OwnId;
        var reason = WorldMapSystem.Instance.GetUnitData(EUnitType.Home, user) is HomeData { IsBattleState: true } ? SharedTexts.IsFighting
            : TeamController.singleton.IsTeamFollowState(user) ? SharedTexts.FollowsCaptain : 0;
        return reason != 0 && !Refuse(reason);
    }

    /// <summary>Shows why an attack isn't possible. Always returns false.</summary>
    public static bool Refuse(int text)
    {
        Toast(text);
        return false;
    }
}
