using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>Which features are open to a player. The client asks the same table.</summary>
internal static class Features
{
    public static bool IsOpen(DesignTables tables, PlayerState player, FunctionOpenType feature) =>
        tables.Get<AccountInfoList>().FunctionInfoList.TryGetValue((short)feature, out var gate)
        && player.Role.Level >= gate.Level
        && gate.OpenDungeon >= 0 && player.Expedition.Data.CurStageId >= gate.OpenDungeon
        && gate.OpenArena == 0;
}
