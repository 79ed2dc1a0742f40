using Vantor.Sys.Player;

namespace Vantor.LocalServices;

/// <summary>Decides which features are open to a player. The client uses the same table.</summary>
internal static class Features
{
    public static bool IsOpen(DesignTables tables, PlayerState player, FunctionOpenType feature) =>
        tables.Get<AccountInfoList>().FunctionInfoList.TryGetValue((short)feature, out var conditions)
        && FeatureGate.IsOpen(conditions, (int)player.Role.Level, player.Expedition.Data.CurStageId, () => ArenaClass(tables, player));

    /// <summary>Returns the player's class in the arenas, from 1: the class in raids, or int.MaxValue once the Peak Arena is reached.</summary>
    public static int ArenaClass(DesignTables tables, PlayerState player) =>
        player.PeakArena.IsOpen ? int.MaxValue : RaidClass(tables, player);

    /// <summary>Returns the player's class in raids, from 1, even once the Peak Arena is reached.</summary>
    public static int RaidClass(DesignTables tables, PlayerState player) =>
        ArenaLadder.ClassOf(new ArenaLadder(tables.Get<PlunderArenaInfo>()).GradeOf(player.PlunderArena.SeasonPoint));
}
