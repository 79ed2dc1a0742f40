namespace Vantor.Sys.Building;

/// <summary>How much of a resource the island stores, and how much it can store.</summary>
public sealed class ResourceStoreInfo
{
    public long MaxValue;

    /// <summary>The stored amount, as last sent by the server.</summary>
    public long CurValue;
}
