namespace Vantor.SDK;

/// <summary>What the packaged document says about one of the ids under which the game is published.</summary>
/// <param name="SecretKey">Empty if it has none of its own. Never logged.</param>
internal sealed record GameConfig(string SecretKey, IDC RegionalCenter);
