using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>An effect that consists of animators and particles, in the middle of a control.</summary>
internal sealed class GeneralEffect : IUIEffect
{
    public static readonly Vector3 _EffectPosition = new(0, 0, -1);

    public SceneObject? Play(int EffectId, int SubId, UIEffectInfo info, SceneObject source, SceneObject? target)
    {
        var made = UIEffectResMgr.GetInstance().GetUIEffect(info.EffectId, source);
        if (made == null)
        {
            return null;
        }
        made.Transform.LocalPosition = source.Transform is RectTransform place ? new Vector3(place.Rect.Center, _EffectPosition.Z) : _EffectPosition;
        var effect = made.AddComponent<GeneralEffectBehaviour>();
        (effect.EffectIndexId, effect.SubId) = (EffectId, SubId);
        foreach (var animator in made.GetComponentsInChildren<Animator>())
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
        Play(made, info, 0);
        return made;
    }

    /// <summary>Switches the animators to another state, whose end is reported again.</summary>
    public void Play(SceneObject made, UIEffectInfo info, int status)
    {
        var states = (info.Params ?? "").Split(',');
        if (status >= states.Length || states[status] == "")
        {
            return;
        }
        foreach (var animator in made.GetComponentsInChildren<Animator>())
        {
            animator.Play(states[status]);
            if (animator.Owner.TryGetComponent<GeneralEffectCompleteBehaviour>(out var end) && !end.Enabled)
            {
                end.Enabled = true;
                made.GetComponent<GeneralEffectBehaviour>()!.ChildrenCount++;
            }
        }
    }
}
