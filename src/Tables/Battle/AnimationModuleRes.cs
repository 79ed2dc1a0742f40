namespace Vantor.Game.GameResources.Data;

/// <summary>Table of how units are animated in battle, and which effects accompany their animations.</summary>
[Table("AnimModuleRes.txt")]
public sealed class AnimationModuleRes
{
    /// <summary>Keyed by the table id of a hero, building or buff. The key "Setting" holds settings for all battles.</summary>
    public Dictionary<string, AnimModule> unitInfos = [];
}

public sealed class AnimModule
{
    [RowId] public string ID = "";
    /// <summary>Keyed by <see cref="AnimConfig.sort"/>.</summary>
    public Dictionary<int, AnimConfig> AnimConfigs = [];
}

/// <summary>The animations of a unit, one for each state that it can be in.</summary>
public sealed class AnimConfig
{
    [RowId] public int sort;
    public int idleType;
    public int skillType;
    public int moveType;
    public int hitType;
    public int dieType;
    public int debuffType;
    public float vecolityY;
    public Dictionary<string, EffectConfig> effectConfigs = [];
}

/// <summary>An effect that accompanies an animation.</summary>
public sealed class EffectConfig
{
    [RowId] public string Name = "";
    public string Trigger = "";
    public string Catagory = "";
    public int SkillBevID;
    public int CanChange;
}
