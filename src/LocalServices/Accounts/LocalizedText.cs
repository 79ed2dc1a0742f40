namespace Vantor.LocalServices;

/// <summary>A text in each language of the game.</summary>
internal sealed record LocalizedText(string En, string Cn)
{
    /// <summary>Returns the text in the language of a game's id. The fifth and sixth digits stand for the language: 02 and 19 for Chinese.</summary>
    public string For(string gameId) => gameId.Length >= 6 && gameId.Substring(4, 2) is "02" or "19" ? Cn : En;
}
