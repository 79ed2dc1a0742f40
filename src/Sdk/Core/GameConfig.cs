namespace Vantor.SDK;

/// <summary>What the packaged document says about one of the ids under which the game is published.</summary>
/// <param name="SecreKey">Empty if it has none of its own. Never logged.</param>
internal sealed record GameConfig(string SecreKey, IDC RegionalCenter);
