using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>An effect that is being played.</summary>
public sealed class WorkingData(int id, UIEffectList steps, SceneObject source, SceneObject? target, UIEffectOver? callback, bool autoRelease)
{
    /// <summary>Id for stopping this effect. Each effect that is played gets a new id.</summary>
    public int Id => id;

    /// <summary>The control on which the effect is played.</summary>
    public SceneObject SrcObj => source;

    /// <summary>The control to which the effect flies; null for effects that don't fly.</summary>
    public SceneObject? TargetObj => target;

    /// <summary>The steps of the effect.</summary>
    internal UIEffectList SettingList => steps;

    /// <summary>Whether the effect's objects are destroyed when they are done.</summary>
    internal bool AutoRelease => autoRelease;

    internal UIEffectOver? Callback { get; set; } = callback;

    /// <summary>The objects that the effect has created, by the ids with which they report their end.</summary>
    internal Dictionary<int, EffectObj> EffectObjectList { get; } = [];

    /// <summary>Seconds since the effect began. Not an interval, despite the name.</summary>
    internal float Interval { get; set; }

    /// <summary>Index of the next step to start.</summary>
    internal int EffectIndex { get; set; }

    /// <summary>The number of steps that are over.</summary>
    internal int PlayOverNum { get; set; }
}

/// <summary>An object that shows a step of an effect.</summary>
internal readonly record struct EffectObj(IUIEffect Kind, UIEffectInfo Step, SceneObject Object);
