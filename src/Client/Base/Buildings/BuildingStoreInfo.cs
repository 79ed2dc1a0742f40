namespace Vantor.Sys.Building;

/// <summary>The state of a building that produces a resource.</summary>
public sealed class BuildingStoreInfo
{
    public ResourceType ResType;

    /// <summary>
    /// The amount that the building held at the login or when it was finished, less what was collected since. Later production isn't added.
    /// </summary>
    public float CurValue;

    /// <summary>The most that the building can hold; 0 until the building's data has arrived.</summary>
    public uint MaxValue;

    /// <summary>Production per second.</summary>
    public float Speed;

    /// <summary>Production per hour, as shown to the player.</summary>
    public int SpeedHour;
}
