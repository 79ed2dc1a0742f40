using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>What all menus of monsters ask before an attack.</summary>
internal static class MonsterAttack
{
    /// <summary>Who fights already, or follows his captain, attacks nobody; he is told so.</summary>
    public static bool IsHomeBusy()
    {
        var user = PlayerSys.OwnId;
        var reason = WorldMapSystem.Instance.GetUnitData(EUnitType.Home, user) is HomeData { IsBattleState: true } ? SharedTexts.IsFighting
            : TeamController.singleton.IsTeamFollowState(user) ? SharedTexts.FollowsCaptain : 0;
        return reason != 0 && !Refuse(reason);
    }

    /// <returns>Always false.</returns>
    public static bool Refuse(int text)
    {
        Toast(text);
        return false;
    }
}
