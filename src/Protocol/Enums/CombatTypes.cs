namespace Vantor.Battle;

/// <summary>What client and servers must agree on about a kind of battle.</summary>
public static class CombatTypes
{
    /// <summary>What the player does counts on his device at once, so the servers don't repeat it.</summary>
    public static bool IsAnticipated(this E_CombatType type) => type is E_CombatType.Plunder or E_CombatType.Dungeon or E_CombatType.PrivateMonster;
}
