using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>The buffs that a player has from heroes of one race.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct PlayerRaceAuraBuff
{
    public ulong battleId;
    public long playerId;
    public int raceAuraBuffNum;
    public Array8<int> raceAuraBuffIds;
}
