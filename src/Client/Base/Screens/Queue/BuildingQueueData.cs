using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>A builder: at work, or still to be won.</summary>
/// <param name="BuildingData">Null while the player doesn't have this builder.</param>
/// <param name="OpenLv">The expedition stage that brings it; -1 for the mall.</param>
public sealed record BuildingQueueData(EQueueType QueueType, BuildingData? BuildingData, int OpenLv);
