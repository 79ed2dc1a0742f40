namespace Vantor.Battle;

/// <summary>Properties of the kinds of battles, shared by client and servers.</summary>
public static class CombatTypes
{
    /// <summary>Whether the client applies the player's actions at once, so that the servers don't send them back.</summary>
    public static bool IsAnticipated(this E_CombatType type) => type is E_CombatType.Plunder or E_CombatType.Dungeon or E_CombatType.PrivateMonster;

    /// <summary>Returns the number of seconds that players have to prepare for a battle; 0 if the server sets its own limit.</summary>
    public static int PreparationTime(this E_CombatType type) => type switch
    {
        E_CombatType.Dungeon or E_CombatType.BossDungeon => 600,
        E_CombatType.Arena or E_CombatType.NoviceDungeon or E_CombatType.NewcomerGuide => 0,
        _ => 30,
    };
}
