using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Player;

/// <summary>The rule that determines whether a feature of the game is open.</summary>
public static class FeatureGate
{
    /// <summary>Whether the player has the level, the stage and the class in raids that the feature requires. A feature that requires a stage or class of -1 never opens.</summary>
    /// <param name="level">The player's level.</param>
    /// <param name="stage">The last expedition stage that the player has won.</param>
    /// <param name="arenaClass">Returns the player's class in raids, starting at 1. Players in the Peak Arena have a number above all these classes.</param>
    public static bool IsOpen(FunctionInfo gate, int level, int stage, Func<int> arenaClass) =>
        level >= gate.Level
        && gate.OpenDungeon >= 0 && stage >= gate.OpenDungeon
        && (gate.OpenArena == 0 || (gate.OpenArena > 0 && arenaClass() >= gate.OpenArena));
}
