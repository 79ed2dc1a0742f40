using Vantor.Sys.Player;

namespace Vantor.LocalServices;

/// <summary>Decides which features are open to a player. The client uses the same table.</summary>
internal static class Features
{
    public static bool IsOpen(DesignTables tables, PlayerState player, FunctionOpenType feature) =>
        tables.Get<AccountInfoList>().FunctionInfoList.TryGetValue((short)feature, out var conditions)
        && FeatureGate.IsOpen(conditions, (int)player.Role.Level, player.Expedition.Data.CurStageId, () => ArenaTier(tables, player));

    /// <summary>
    /// Returns the player's raid tier; 1 is the lowest. Once the Peak Arena is open to the player, returns <see cref="int.MaxValue"/>, because its tiers
    /// are above all raid tiers.
    /// </summary>
    public static int ArenaTier(DesignTables tables, PlayerState player) =>
        player.PeakArena.IsOpen ? int.MaxValue : RaidTier(tables, player);

    /// <summary>Returns the player's raid tier; 1 is the lowest. It doesn't matter whether the Peak Arena is open to the player.</summary>
    public static int RaidTier(DesignTables tables, PlayerState player) =>
        ArenaLadder.TierOf(new ArenaLadder(tables.Get<PlunderArenaInfo>()).GradeOf(player.PlunderArena.SeasonPoint));
}
