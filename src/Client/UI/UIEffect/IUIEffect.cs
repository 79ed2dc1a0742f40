using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>One kind of effect.</summary>
internal interface IUIEffect
{
    /// <summary>Makes the object that shows a step; null when that can't be.</summary>
    SceneObject? Play(int EffectId, int SubId, UIEffectInfo info, SceneObject source, SceneObject? target);

    /// <summary>Shows another state of it.</summary>
    void Play(SceneObject made, UIEffectInfo info, int status);
}
