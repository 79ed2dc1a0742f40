using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Buffs that a player gets for the races of the heroes in the team.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct PlayerRaceAuraBuff
{
    public ulong battleId;
    /// <summary>User id of the player.</summary>
    public long playerId;
    /// <summary>Number of entries in <see cref="raceAuraBuffIds"/>.</summary>
    public int raceAuraBuffNum;
    public Array8<int> raceAuraBuffIds;
}
