using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>An effect of animators and particles in the middle of a control.</summary>
internal sealed class GeneralEffect : IUIEffect
{
    public static readonly Vector3 InFront = new(0, 0, -1);

    public SceneObject? Play(int EffectId, int SubId, UIEffectInfo info, SceneObject source, SceneObject? target)
    {
        var made = UIEffectResMgr.GetInstance().GetUIEffect(info.EffectId, source);
        if (made == null)
        {
            return null;
        }
        made.Transform.LocalPosition = source.Transform is RectTransform place ? new Vector3(place.Rect.Center, InFront.Z) : InFront;
        made.AddComponent<GeneralEffectBehaviour>().Begin(EffectId, SubId);
        Play(made, info, 0);
        return made;
    }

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
        }
        made.GetComponent<GeneralEffectBehaviour>()!.Arm();
    }
}
