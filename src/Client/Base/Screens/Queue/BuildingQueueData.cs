using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>A builder, who is at work, idle, or not available yet.</summary>
/// <param name="QueueType">How the player gets the builder.</param>
/// <param name="BuildingData">The building on which the builder works; null for none.</param>
/// <param name="OpenLv">Not a level, but the stage of the expedition that unlocks the builder; -1 if no stage does, 0 if already unlocked.</param>
public sealed record BuildingQueueData(EQueueType QueueType, BuildingData? BuildingData, int OpenLv)
{
    public bool IsIdle => BuildingData == null && OpenLv == 0;
}
