using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>A kind of interface effect.</summary>
internal interface IUIEffect
{
    /// <summary>Creates the object that shows a step of an effect. Returns null if that is impossible.</summary>
    /// <param name="EffectId">Running id of the effect.</param>
    /// <param name="SubId">Running id of the new object.</param>
    /// <param name="info">The step, from the table of effects.</param>
    /// <param name="source">The control on which the effect plays.</param>
    /// <param name="target">The control to which the effect moves; null if it stays in its place.</param>
    SceneObject? Play(int EffectId, int SubId, UIEffectInfo info, SceneObject source, SceneObject? target);

    /// <summary>Switches an object of the effect to another state.</summary>
    /// <param name="status">Number of the state, from 0.</param>
    void Play(SceneObject effectObject, UIEffectInfo info, int status);
}
