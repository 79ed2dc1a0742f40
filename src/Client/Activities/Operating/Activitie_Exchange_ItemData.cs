namespace Vantor.Sys.Activity.OperatingActivities;

/// <summary>The position of a trade in the list of its event.</summary>
public sealed class Activitie_Exchange_ItemData
{
    /// <summary>Number of the trade in its event.</summary>
    public uint Id { get; init; }

    /// <summary>The publisher's ranking, highest first.</summary>
    public uint Seq { get; init; }

    /// <summary>The key by which the list is sorted, highest first. It is set each time the list is shown.</summary>
    public int OrderId { get; set; }
}
