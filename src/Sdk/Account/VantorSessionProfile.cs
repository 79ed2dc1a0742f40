namespace Vantor.SDK;

/// <summary>When the access key was last made to last longer.</summary>
internal static class VantorSessionProfile
{
    private const string _lastRefresh = "vantor.sdk.account.last.refresh.session.timestamp";

    /// <summary>Once a day. Who is told so has to do it: he isn't told again.</summary>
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
