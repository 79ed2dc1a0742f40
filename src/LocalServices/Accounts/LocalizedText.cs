namespace Vantor.LocalServices;

/// <summary>A text in each language of the game.</summary>
internal sealed record LocalizedText(string En, string Cn)
{
    /// <summary>Returns the text in the player's language, which depends on the game id.</summary>
    public string For(string gameId) => new Phrase(En, Cn).In((gameId.Length < 6 ? "" : gameId.Substring(4, 2)) switch
    {
        "02" => Phrase.TraditionalChinese,
        "19" => Phrase.Chinese,
        _ => Phrase.English,
    });
}
