namespace Vantor.SDK;

/// <summary>The settings that depend on the game's id. Some languages have a game id of their own.</summary>
/// <param name="SecreKey">Key for signing requests and decrypting the app configuration; empty if the game has no key of its own. Never logged.</param>
/// <param name="RegionalCenter">The data centre in which the game's servers run.</param>
internal sealed record GameConfig(string SecreKey, IDC RegionalCenter);
