namespace Vantor.Battle;

/// <summary>What client and servers must agree on about a kind of battle.</summary>
public static class CombatTypes
{
    /// <summary>What the player does counts on his device at once, so the servers don't repeat it.</summary>
    public static bool IsAnticipated(this E_CombatType type) => type is E_CombatType.Plunder or E_CombatType.Dungeon or E_CombatType.PrivateMonster;

    /// <summary>Seconds that the player has before it begins; 0 where nobody hurries him.</summary>
    public static int PreparationTime(this E_CombatType type) => type switch
    {
        E_CombatType.Dungeon or E_CombatType.BossDungeon => 600,
        E_CombatType.Arena or E_CombatType.NoviceDungeon or E_CombatType.NewcomerGuide => 0,
        _ => 30,
    };
}
