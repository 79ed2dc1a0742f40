namespace Vantor.Sys.Building;

/// <summary>The storages of a resource.</summary>
public sealed class ResourceStoreInfo
{
    public long MaxValue;

    /// <summary>As the server last told it.</summary>
    public long CurValue;
}
