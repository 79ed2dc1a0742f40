using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>A builder, who is at work, idle, or not available yet.</summary>
/// <param name="QueueType">How the player gets the builder.</param>
/// <param name="BuildingData">The building on which the builder works; null for none.</param>
/// <param name="OpenLv">Not a level, but the stage of the expedition that unlocks the builder; -1 if no stage does, 0 if already unlocked.</param>
public sealed record BuildingQueueData(EQueueType QueueType, BuildingData? BuildingData, int OpenLv)
{
    /// <summary>Whether the player doesn't have the builder yet.</summary>
    public bool IsLocked => OpenLv != 0;

    /// <summary>Whether the player gets the builder by winning a stage of the expedition.</summary>
    public bool NeedsStage => OpenLv > 0;

    public bool IsIdle => BuildingData == null && !IsLocked;
}
