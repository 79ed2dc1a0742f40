using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>A builder, who is at work, idle, or not available yet.</summary>
/// <param name="QueueType">How the player gets the builder.</param>
/// <param name="BuildingData">The building on which the builder works; null for none.</param>
/// <param name="OpenLv">0 if the player has the builder. Otherwise the expedition stage that brings the builder, or -1 if no stage does.</param>
public sealed record BuildingQueueData(EQueueType QueueType, BuildingData? BuildingData, int OpenLv)
{
    public bool IsIdle => BuildingData == null && OpenLv == 0;
}
