namespace Vantor.Sys.Activity.OperatingActivities;

/// <summary>The place of a trade in its market.</summary>
public sealed class Activitie_Exchange_ItemData
{
    /// <summary>Its key among the market's slots.</summary>
    public uint Id { get; init; }

    /// <summary>How high the operators rank it.</summary>
    public uint Seq { get; init; }

    /// <summary>The highest comes first; the market sets it each time it is shown.</summary>
    public int OrderId { get; set; }
}
