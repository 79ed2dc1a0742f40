namespace Vantor.Game.GameResources.Data;

/// <summary>How the model of each unit is animated, and which effects go with its animations.</summary>
[Table("AnimModuleRes.txt")]
public sealed class AnimationModuleRes
{
    /// <summary>By the table id of a model.</summary>
    public Dictionary<string, AnimModule> unitInfos = [];
}

public sealed class AnimModule
{
    [RowId] public string ID = "";
    /// <summary>By <see cref="AnimConfig.sort"/>.</summary>
    public Dictionary<int, AnimConfig> AnimConfigs = [];
}

/// <summary>The animations of a unit for each state that it can be in.</summary>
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

/// <summary>An effect that goes with an animation.</summary>
public sealed class EffectConfig
{
    [RowId] public string Name = "";
    public string Trigger = "";
    public string Catagory = "";
    public int SkillBevID;
    public int CanChange;
}
