using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>An effect that is being played.</summary>
public sealed class WorkingData(int id, UIEffectList steps, SceneObject source, SceneObject? target, UIEffectOver? callback, bool autoRelease)
{
    public int Id => id;

    /// <summary>The control that it belongs to.</summary>
    public SceneObject SrcObj => source;

    /// <summary>The control that a flight leads to.</summary>
    public SceneObject? TargetObj => target;

    internal UIEffectList SettingList => steps;

    internal bool AutoRelease => autoRelease;

    internal UIEffectOver? Callback { get; set; } = callback;

    /// <summary>What has been made, by the numbers under which its end is reported.</summary>
    internal Dictionary<int, EffectObj> EffectObjectList { get; } = [];

    internal float Interval { get; set; }

    /// <summary>The next step to begin.</summary>
    internal int EffectIndex { get; set; }

    /// <summary>Steps that are over.</summary>
    internal int PlayOverNum { get; set; }
}

/// <summary>An object that shows a step of an effect.</summary>
internal readonly record struct EffectObj(IUIEffect Kind, UIEffectInfo Step, SceneObject Object);
