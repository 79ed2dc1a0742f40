namespace Vantor.Sys;

/// <summary>A maintenance of the servers. Times are seconds since 1970.</summary>
public sealed class MaintainInfo
{
    /// <summary>When the app configuration was last loaded.</summary>
    public long _ServerTime;

    /// <summary>1 if players are kept out during the maintenance. With any other value, all can enter.</summary>
    public int state;

    /// <summary>Not used. A copy of the value in the app configuration.</summary>
    public long offset;

    public long startAt;
    public long endAt;

    /// <summary>Accounts that can play despite the maintenance.</summary>
    public List<string> whiteLis = [];
}
