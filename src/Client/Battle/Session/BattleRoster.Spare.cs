using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>Ready for use, called by nothing yet.</content>
internal static partial class BattleRoster
{
    /// <summary>Removes an army from a player.</summary>
    public static void RemoveArmyData(Comp_DataMgr data, int playerId, int armyId) => data.roleDatas.GetValueOrDefault(playerId)?.Armies.Remove(armyId);
}
