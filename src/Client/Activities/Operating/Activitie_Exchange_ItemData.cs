namespace Vantor.Sys.Activity.OperatingActivities;

/// <summary>An entry in an event's list of trades.</summary>
public sealed class Activitie_Exchange_ItemData
{
    /// <summary>Number of the trade in its event.</summary>
    public uint Id { get; init; }

    /// <summary>The order that the publisher has chosen: the trade with the highest number comes first.</summary>
    public uint Seq { get; init; }

    /// <summary>
    /// The order in which the list shows the trades, highest first. It follows <see cref="Seq"/>, but sold-out trades deliberately come first.
    /// </summary>
    public int OrderId { get; set; }
}
