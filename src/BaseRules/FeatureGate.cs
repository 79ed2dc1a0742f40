using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Player;

/// <summary>What opens a feature.</summary>
public static class FeatureGate
{
    /// <param name="level">The player's.</param>
    /// <param name="stage">The last one that he has won on the expedition.</param>
    /// <param name="arenaClass">From 1 on; asked for only if the feature needs one.</param>
    public static bool IsOpen(FunctionInfo gate, int level, int stage, Func<int> arenaClass) =>
        level >= gate.Level
        && gate.OpenDungeon >= 0 && stage >= gate.OpenDungeon
        && (gate.OpenArena == 0 || (gate.OpenArena > 0 && arenaClass() >= gate.OpenArena));
}
