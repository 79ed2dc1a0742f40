namespace Vantor.Sys.Building;

/// <summary>The state of a building that produces a resource: how much it holds, its limit and its speed.</summary>
public sealed class BuildingStoreInfo
{
    public ResourceType ResType;

    /// <summary>The amount that can be collected. This is an estimate; the server has the exact amount.</summary>
    public float CurValue;

    /// <summary>The most that the building can hold; 0 until the building's data has arrived.</summary>
    public uint MaxValue;

    /// <summary>Production per second.</summary>
    public float Speed;

    /// <summary>Production per hour, as shown to the player.</summary>
    public int SpeedHour;
}
