using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>Ids of the placements: the occasions on which the game shows adverts.</summary>
public static class AD_ID_Manger
{
    /// <summary>Placement for adverts that shorten the time until a box from a raid or the Peak Arena opens.</summary>
    public static string Rewarded_arena => BuildSettings.Get("Rewarded_arena");

    /// <summary>Placement for adverts after a raid or a battle in the Peak Arena, which double the points won or return those lost.</summary>
    public static string Rewarded_point => BuildSettings.Get("Rewarded_point");

    /// <summary>Placement for test adverts, which nobody pays for. Replaces the other placements in debug mode.</summary>
    internal static string Rewarded_test => BuildSettings.Get("Rewarded_test");

    /// <summary>Placement for a banner, which only developers can show.</summary>
    internal static string Banner_test => BuildSettings.Get("Banner_test");
}
