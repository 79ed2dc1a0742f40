using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>A builder: at work, waiting for work, or still to be won.</summary>
/// <param name="OpenLv">Of one to be won, the expedition stage that brings it; -1 for the mall. Else 0.</param>
public sealed record BuildingQueueData(EQueueType QueueType, BuildingData? BuildingData, int OpenLv)
{
    public bool IsIdle => BuildingData == null && OpenLv == 0;
}
