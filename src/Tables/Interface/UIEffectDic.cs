namespace Vantor.Data.UI;

/// <summary>Table of the effects in the user interface.</summary>
[Table("UIEffect.txt")]
public sealed class UIEffectDic
{
    /// <summary>Keyed by effect id.</summary>
    public Dictionary<int, UIEffectList> _Dic;
}

/// <summary>An effect with its steps.</summary>
public sealed class UIEffectList
{
    public List<UIEffectInfo> _List;
}

/// <summary>A step of an effect.</summary>
public sealed class UIEffectInfo
{
    /// <summary>Seconds after the start of the effect.</summary>
    public float Time;
    /// <summary>1 for animators and particles, 2 for a movement along the path in the asset.</summary>
    public int Type;
    /// <summary>Id of the asset in <see cref="UIEffectRes"/>.</summary>
    public int EffectId;
    /// <summary>For type 1: names of animator states, separated by commas. The first state is played immediately, the others when code asks for them.</summary>
    public string Params;
}
