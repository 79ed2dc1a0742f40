namespace Vantor.SDK;

/// <summary>The data centre in which a game's servers run.</summary>
public enum IDC
{
    /// <summary>The default, for which the SDK opens the general website instead of a regional one.</summary>
    SND,
    TW,
    SG,
    EU,
}
