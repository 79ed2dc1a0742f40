using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Something that a player does.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct OperationArg
{
    public int fps;
    public int id;
    public int type;
    public int posX;
    public int posY;
    public int tPosX;
    public int tPosY;
    public ulong playerId;
}
