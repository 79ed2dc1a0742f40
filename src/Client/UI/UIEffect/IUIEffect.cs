using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>Shows steps of the interface's effects.</summary>
internal interface IUIEffect
{
    /// <summary>Starts a step: creates the object that shows it. Returns null if that is impossible.</summary>
    /// <param name="runningId">Id of the running effect. When the object is done, it reports this id and its own.</param>
    /// <param name="objectId">Id of the new object.</param>
    /// <param name="step">The step, from the table of effects.</param>
    /// <param name="source">The control on which the effect plays.</param>
    /// <param name="target">The control to which the object flies; null if the effect stays in its place.</param>
    SceneObject? Play(int runningId, int objectId, UIEffectInfo step, SceneObject source, SceneObject? target);

    /// <summary>Plays another animation on an object that a step has created, for example to close a box that has opened.</summary>
    /// <param name="step">The step to which the object belongs. Its <c>Params</c> list the animations.</param>
    /// <param name="status">Index of the animation in this list.</param>
    void Play(SceneObject effectObject, UIEffectInfo step, int status);
}
