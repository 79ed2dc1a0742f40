using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>A kind of interface effect.</summary>
internal interface IUIEffect
{
    /// <summary>Creates the object that shows a step of an effect. Returns null if that is impossible.</summary>
    SceneObject? Play(int EffectId, int SubId, UIEffectInfo info, SceneObject source, SceneObject? target);

    /// <summary>Switches an object of the effect to another state.</summary>
    /// <param name="status">Number of the state, from 0.</param>
    void Play(SceneObject effectObject, UIEffectInfo info, int status);
}
