namespace Vantor.SDK;

/// <summary>Where a game's servers stand.</summary>
public enum IDC
{
    SND,
    TW,
    SG,
    EU,
}
