using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>The places in the game that an advert network knows, as it calls them.</summary>
public static class AD_ID_Manger
{
    /// <summary>The boxes of the sky arena.</summary>
    public static string Rewarded_arena => BuildSettings.Get("Rewarded_arena");

    /// <summary>The points of a raid.</summary>
    public static string Rewarded_point => BuildSettings.Get("Rewarded_point");

    /// <summary>Debug builds watch these: nobody pays for them.</summary>
    internal static string Rewarded_test => BuildSettings.Get("Rewarded_test");

    internal static string Banner_test => BuildSettings.Get("Banner_test");
}
