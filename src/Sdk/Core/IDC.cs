namespace Vantor.SDK;

/// <summary>The data centre in which a game's servers run.</summary>
public enum IDC
{
    SND,
    TW,
    SG,
    EU,
}
