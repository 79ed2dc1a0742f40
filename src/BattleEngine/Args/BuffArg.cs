using System.Runtime.InteropServices;

namespace Vantor.BattleEngine;

/// <summary>Describes a buff to the battle rules.</summary>
/// <remarks>Members without a comment don't affect the battle.</remarks>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BuffArg
{
    /// <summary>Id in the buff table.</summary>
    public int id;
    /// <summary>Type of the buff, by which the client chooses what it looks like.</summary>
    public short type;
    public int mark;
    public short displayType;
    /// <summary>2 for a harmful buff; any other value for a good one.</summary>
    public short camp;
    public short marchingType;
    public int warriorType;
    public short mode;
    public int probability;
    public int delay;
    public int remove;
    /// <summary>0 if the buff affects only the target; any other value if it also affects units around the target.</summary>
    public short areaEffect;
    /// <summary>Radius around the target, in thousandths of a cell.</summary>
    public int range;
    public int angle;
    /// <summary>Maximum number of units that are affected in the area, including the target.</summary>
    public short maxNum;
    /// <summary>Duration in milliseconds; 0 if the buff acts only once. Has no effect on permanent buffs, such as those of talents.</summary>
    public int lastTime;
    public int immunity;
    /// <summary>Interval in milliseconds at which the buff changes health or energy, or gives another buff; 0 for no repetition.</summary>
    public int heartbeatTime;
    public short overlapType;
    /// <summary>Maximum number of times that the buff can stack on one unit.</summary>
    public int overlapNum;
    /// <summary>A unit keeps only the latest buff of a group; 0 for no group.</summary>
    public int group;
    /// <summary>Additional damage of critical hits, in ten-thousandths.</summary>
    public int crit;
    public short interrupt;
    public short targetFavorite;
    public short dispelNum;
    /// <summary>Ids of the buffs that this buff removes.</summary>
    public Array10<int> dispels;
    public short effectNum;
    /// <summary>Up to five effects, each a <see cref="BuffEffect"/>. The other arrays with five entries belong to them.</summary>
    public Array5<short> effects;
    /// <summary>
    /// What each change of health depends on: 0 only <see cref="values"/>, 3 the unit's maximum health, any other value the attack of the unit that
    /// gave the buff.
    /// </summary>
    public Array5<int> damageSource;
    public Array5<short> damageType;
    /// <summary>
    /// Strength of each effect in ten-thousandths; 0 for the strength of the skill that gives the buff. For effect 36 (Binding), the id of the buff that
    /// it gives.
    /// </summary>
    public Array5<int> enhances;
    /// <summary>Health points that each effect adds on top of its strength in <see cref="enhances"/>; below 0 for a loss.</summary>
    public Array5<int> values;
}
