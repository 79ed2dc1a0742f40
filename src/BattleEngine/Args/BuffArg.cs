using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>A buff.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BuffArg
{
    public int id;
    public short type;
    public int mark;
    public short displayType;
    public short camp;
    public short marchingType;
    public int warriorType;
    public short mode;
    public int probability;
    public int delay;
    public int remove;
    public short areaEffect;
    public int range;
    public int angle;
    public short maxNum;
    public int lastTime;
    public int immunity;
    public int heartbeatTime;
    public short overlapType;
    public int overlapNum;
    public int group;
    public int crit;
    public short interrupt;
    public short targetFavorite;
    public short dispelNum;
    public Array10<int> dispels;
    public short effectNum;
    public Array5<short> effects;
    public Array5<int> damageSource;
    public Array5<short> damageType;
    public Array5<int> enhances;
    public Array5<int> values;
}
