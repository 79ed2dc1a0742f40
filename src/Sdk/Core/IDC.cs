namespace Vantor.SDK;

/// <summary>The data centre in which a game's servers run.</summary>
public enum IDC
{
    /// <summary>The default.</summary>
    SND,
    TW,
    SG,
    EU,
}
