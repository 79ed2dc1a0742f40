namespace Vantor.SDK;

/// <summary>Remembers when the SDK last tried to renew the session, which extends the lifetime of its access key.</summary>
internal static class VantorSessionProfile
{
    private const string _lastRefresh = "vantor.sdk.account.last.refresh.session.timestamp";

    /// <summary>Whether the session must be renewed, which is once a day. The caller must do it then, because the next call returns false.</summary>
    public static bool ShouldNeedRenewSession()
    {
        var now = DateTimeHelper.GetNowTimeStamp();
        if (now - LocalStorage.ReadLong(_lastRefresh) < DateTimeHelper.SecondsADay)
        {
            return false;
        }
        LocalStorage.WriteLong(_lastRefresh, now);
        return true;
    }
}
