using Vantor.Sys.Player;

namespace Vantor.LocalServices;

/// <summary>Which features are open to a player. The client asks the same table.</summary>
internal static class Features
{
    public static bool IsOpen(DesignTables tables, PlayerState player, FunctionOpenType feature) =>
        tables.Get<AccountInfoList>().FunctionInfoList.TryGetValue((short)feature, out var gate)
        && FeatureGate.IsOpen(gate, (int)player.Role.Level, player.Expedition.Data.CurStageId, () => ArenaClass(tables, player));

    /// <summary>The class of the raids, from 1 on. The peak arena is above all of them.</summary>
    public static int ArenaClass(DesignTables tables, PlayerState player) =>
        player.PeakArena.IsOpen ? int.MaxValue : RaidClass(tables, player);

    /// <summary>The same for who has climbed out of it, and still raids.</summary>
    public static int RaidClass(DesignTables tables, PlayerState player) =>
        new ArenaLadder(tables.Get<PlunderArenaInfo>()).GradeOf(player.PlunderArena.SeasonPoint) / 100;
}
