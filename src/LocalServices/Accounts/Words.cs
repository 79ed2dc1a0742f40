namespace Vantor.LocalServices;

/// <summary>Something to be read, in each language of the game.</summary>
internal sealed record Words(string En, string Cn)
{
    /// <summary>The fifth and sixth digit of a game's id tell its language.</summary>
    public string For(string gameId) => gameId.Length >= 6 && gameId.Substring(4, 2) is "02" or "19" ? Cn : En;
}
