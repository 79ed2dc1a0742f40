namespace Vantor.BattleEngine;

/// <summary>What the rules do differently in some kinds of battle.</summary>
internal static class BattleKindRules
{
    // Values of the client's E_CombatType.
    private const int _showdown = 4;
    private const int _homelandDefence = 10;
    private const int _heroShow = 1000;

    /// <summary>
    /// Whether the battle is a showdown. It takes place in an arena without islands, and all units fight from the start.
    /// </summary>
    public static bool IsShowdown(this Battle battle) => battle.Kind == _showdown;

    /// <summary>Whether the attackers come in several rounds. Each round has the full time.</summary>
    public static bool HasRounds(this Battle battle) => battle.Kind == _homelandDefence;

    /// <summary>Whether the battle only shows what heroes can do. They enter without an order from a player.</summary>
    public static bool IsHeroShow(this Battle battle) => battle.Kind == _heroShow;
}
