namespace Vantor.Data.UI;

/// <summary>Interface effects: what is shown at which moment.</summary>
[Table("UIEffect.txt")]
public sealed class UIEffectDic
{
    public Dictionary<int, UIEffectList> _Dic;
}

public sealed class UIEffectList
{
    public List<UIEffectInfo> _List;
}

public sealed class UIEffectInfo
{
    /// <summary>Seconds after the start.</summary>
    public float Time;
    /// <summary>1 for animators and particles, 2 for a flight along a path.</summary>
    public int Type;
    /// <summary>The asset, in <see cref="UIEffectRes"/>.</summary>
    public int EffectId;
    /// <summary>Names of animator states, separated by commas; the first is played at once.</summary>
    public string Params;
}
