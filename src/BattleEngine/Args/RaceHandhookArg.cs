using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>What a player's handbook gives one hero.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct RaceHandhookArg
{
    public int lv;
    public int hp;
    public int atk;
    public int armor;
    public int crit;
    public int move;
    public int bskillcd;
    public int hit;
    public int dodge;
}
