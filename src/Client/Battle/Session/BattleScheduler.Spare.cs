using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>What can be asked of a battle, and isn't yet.</content>
public sealed partial class BattleScheduler
{
    /// <summary>A battle for tools or for practice is like one of the past: no server confirms it.</summary>
    public static E_Pattern GetPattern(E_CombatType type) => type is E_CombatType.Editor or E_CombatType.Trial ? E_Pattern.Record : E_Pattern.Battle;

    /// <summary>The table ids of a player's buildings.</summary>
    /// <param name="condition">Without it, whoever the player is.</param>
    public static List<int> CreatePlayerBuildingsByID(RoleData role, Func<RoleData, bool>? condition = null) =>
        [.. BuildingsOf(role, condition).Select(static unit => unit.tableId)];
}
