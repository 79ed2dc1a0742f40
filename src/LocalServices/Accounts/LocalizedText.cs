namespace Vantor.LocalServices;

/// <summary>A text in each language of the game.</summary>
internal sealed record LocalizedText(string En, string Cn)
{
    /// <summary>Returns the text in the player's language: Chinese if the fifth and sixth digits of the game id are 02 or 19, otherwise English.</summary>
    public string For(string gameId) => gameId.Length >= 6 && gameId.Substring(4, 2) is "02" or "19" ? Cn : En;
}
