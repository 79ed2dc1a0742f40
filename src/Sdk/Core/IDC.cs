namespace Vantor.SDK;

/// <summary>The data centre in which a game's servers run.</summary>
public enum IDC
{
    /// <summary>The default, which uses the general web addresses. The publisher decides where it is.</summary>
    SND,
    TW,
    SG,
    EU,
}
