namespace Vantor.BattleEngine;

/// <summary>A reserve soldier, who enters again after each fall as long as the soldier's building stands.</summary>
internal sealed record ReserveSoldier(Army Army, Unit? Building);
