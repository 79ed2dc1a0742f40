namespace Vantor.Sys;

/// <summary>A maintenance of the servers. Times are seconds since 1970.</summary>
public sealed class MaintainInfo
{
    public long _ServerTime;

    /// <summary>1 while it is on.</summary>
    public int state;

    /// <summary>As the maker's file has it, like the end of service's. Nothing goes by it.</summary>
    public long offset;

    public long startAt;
    public long endAt;

    /// <summary>Accounts that may play all the same.</summary>
    public List<string> whiteLis = [];
}
