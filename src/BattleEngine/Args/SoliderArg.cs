using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>One kind of reserve soldiers of a player.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct SoliderArg
{
    public int baseId;
    public int tableId;
    public int playerId;
    public int time;
    public int num;
    public short lv;
}
