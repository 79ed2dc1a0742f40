using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>An effect that consists of animators and particles, in the middle of a control.</summary>
internal sealed class GeneralEffect : IUIEffect
{
    /// <summary>Position relative to the control: a little in front of it.</summary>
    public static readonly Vector3 _EffectPosition = new(0, 0, -1);

    /// <summary>Creates the effect's object in the middle of the control <paramref name="source"/>. Returns null if there is no such effect.</summary>
    /// <param name="runningId">Id of the running effect. When the object is done, it reports this id and its own.</param>
    /// <param name="objectId">Id of the new object.</param>
    /// <param name="step">The effect's step to show, from the table of effects.</param>
    /// <param name="target">Not used.</param>
    public SceneObject? Play(int runningId, int objectId, UIEffectInfo step, SceneObject source, SceneObject? target)
    {
        var effectObject = UIEffectResMgr.GetInstance().GetUIEffect(step.EffectId, source);
        if (effectObject == null)
        {
            return null;
        }
        effectObject.Transform.LocalPosition = source.Transform is RectTransform rect ? new Vector3(rect.Rect.Center, _EffectPosition.Z) : _EffectPosition;
        var effect = effectObject.AddComponent<GeneralEffectBehaviour>();
        (effect.EffectIndexId, effect.SubId) = (runningId, objectId);
        foreach (var animator in effectObject.GetComponentsInChildren<Animator>())
        {
            if (animator.GetBehaviour<GeneralEffectStateMachineBehaviour>() is { } machine)
            {
                machine.OnEffectPlayOver += effect.OnChildrenPlayOver;
            }
            else
            {
                animator.Owner.AddComponent<GeneralEffectCompleteBehaviour>().OnEffectPlayOver += effect.OnChildrenPlayOver;
            }
            effect.ChildrenCount++;
        }
        Play(effectObject, step, status: 0);
        return effectObject;
    }

    /// <summary>Switches the animators to a state. The effect lasts at least until this state is over.</summary>
    /// <param name="status">Index of the state in <c>step.Params</c>, from 0. An index without a state changes nothing.</param>
    public void Play(SceneObject effectObject, UIEffectInfo step, int status)
    {
        var states = (step.Params ?? "").Split(','); // the names of the animators' states
        if (status >= states.Length || states[status] == "")
        {
            return;
        }
        foreach (var animator in effectObject.GetComponentsInChildren<Animator>())
        {
            animator.Play(states[status]);
            // The reporter disables itself when it has reported the end of a state.
            if (animator.Owner.TryGetComponent<GeneralEffectCompleteBehaviour>(out var endReporter) && !endReporter.Enabled)
            {
                endReporter.Enabled = true;
                effectObject.GetComponent<GeneralEffectBehaviour>()!.ChildrenCount++;
            }
        }
    }
}
