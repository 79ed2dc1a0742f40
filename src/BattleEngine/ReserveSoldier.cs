namespace Vantor.BattleEngine;

/// <summary>A soldier who enters the field again some time after each fall.</summary>
/// <param name="Army">An army that consists only of this soldier.</param>
/// <param name="Building">The soldier stays away once this building has fallen. Null if the soldier depends on no building.</param>
internal sealed record ReserveSoldier(Army Army, Unit? Building);
