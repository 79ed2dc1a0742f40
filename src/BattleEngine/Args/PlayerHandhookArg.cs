using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>What a player's handbook gives all his units.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct PlayerHandhookArg
{
    public int hp;
    public int hpPer;
    public int atk;
    public int atkPer;
    public int armor;
    public int armorPer;
}
