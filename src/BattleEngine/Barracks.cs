namespace Vantor.BattleEngine;

/// <summary>A soldier who comes anew as long as his building stands.</summary>
internal sealed record Barracks(Army Army, Unit? Base);
