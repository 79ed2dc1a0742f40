namespace Vantor.BattleEngine;

/// <summary>A reserve soldier who returns to the field after each fall, as long as the barracks stand.</summary>
internal sealed record Barracks(Army Army, Unit? Base);
