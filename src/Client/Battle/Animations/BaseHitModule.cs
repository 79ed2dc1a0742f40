using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for entities that are hit: their model flinches. The current animation continues.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public class BaseHitModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    private const float _shakeSeconds = 0.2f;

    private Tween? shakeTweener;

    public override E_AnimState state => E_AnimState.Hit;

    public override void OnEnter(BaseAnimModule? last)
    {
        // Shakes the size, since the position and rotation may change meanwhile.
        if (animator != null && shakeTweener is not { IsActive: true })
        {
            shakeTweener = animator.Transform.ShakeScale(_shakeSeconds, new Vector3(0.12f, 0.2f, 0.12f));
        }
    }

    public override void Dispose()
    {
        shakeTweener?.Kill(complete: true);
        base.Dispose();
    }
}
