using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal static partial class BattleRoster
{
    /// <summary>Removes an army from a player.</summary>
    public static void RemoveArmyData(Comp_DataMgr data, int playerId, int armyId) => data.roleDatas.GetValueOrDefault(playerId)?.Armies.Remove(armyId);
}
