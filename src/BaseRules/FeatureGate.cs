using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Player;

/// <summary>The rule that determines whether a feature of the game is open.</summary>
public static class FeatureGate
{
    /// <summary>
    /// Whether the player has the level, stage and arena tier that a feature requires. A feature with a stage or tier of -1 never opens.
    /// </summary>
    /// <param name="level">The player's level.</param>
    /// <param name="stage">The last expedition stage that the player has won.</param>
    /// <param name="arenaTier">Returns the player's raid tier, from 1; a number above all raid tiers for players in the Peak Arena.</param>
    public static bool IsOpen(FunctionInfo gate, int level, int stage, Func<int> arenaTier) =>
        level >= gate.Level
        && gate.OpenDungeon >= 0 && stage >= gate.OpenDungeon
        && (gate.OpenArena == 0 || (gate.OpenArena > 0 && arenaTier() >= gate.OpenArena));
}
