namespace Vantor.Game.GameResources.Data;

/// <summary>Table of how units are animated in battle, and which effects accompany their animations.</summary>
[Table("AnimModuleRes.txt")]
public sealed class AnimationModuleRes
{
    /// <summary>Keyed by the table id of a hero, building or buff. The key "Setting" holds settings for all battles.</summary>
    public Dictionary<string, AnimModule> unitInfos = [];
}

/// <summary>The animations of a unit. A unit can have several looks (skins), each with its own animations.</summary>
public sealed class AnimModule
{
    [RowId] public string ID = "";
    /// <summary>Keyed by <see cref="AnimConfig.sort"/>.</summary>
    public Dictionary<int, AnimConfig> AnimConfigs = [];
}

/// <summary>The animations of a unit in one of its looks (skins).</summary>
public sealed class AnimConfig
{
    /// <summary>Number of the look; 0 for the usual one.</summary>
    [RowId] public int sort;
    /// <summary>How the unit idles, a number of the client's IdleModuleType.</summary>
    public int idleType;
    [Unread] public int skillType;
    [Unread] public int moveType;
    /// <summary>How the unit shows a hit, a number of the client's HitModuleType.</summary>
    public int hitType;
    /// <summary>How the unit falls, a number of the client's DieModuleType.</summary>
    public int dieType;
    [Unread] public int debuffType;
    [Unread] public float vecolityY;
    /// <summary>Keyed by <see cref="EffectConfig.Name"/>, which says when the effect is shown.</summary>
    public Dictionary<string, EffectConfig> effectConfigs = [];
}

/// <summary>An effect that accompanies an animation. In the table's row "Setting", each entry is a setting for all battles.</summary>
public sealed class EffectConfig
{
    /// <summary>
    /// Says when the effect is shown: "Eft_Destroy" when the unit falls, "buff+" with a good buff, "101201 101202" with the skills that have these ids.
    /// For an entry of "Setting", its name.
    /// </summary>
    [RowId] public string Name = "";
    /// <summary>The trigger that starts the animation in the unit's animator; empty for none. For an entry of "Setting", its value.</summary>
    public string Trigger = "";
    /// <summary>Category of the behaviour that shows the effect, a key of <see cref="Vantor.Data.Scheme.Info.Bev.BevFile.BevActions"/>.</summary>
    public string Catagory = "";
    /// <summary>Id of the behaviour within its category. For an entry of "Setting", the type of the value: 0 text, 1 number, 2 truth value.</summary>
    public int SkillBevID;
    [Unread] public int CanChange;
}
