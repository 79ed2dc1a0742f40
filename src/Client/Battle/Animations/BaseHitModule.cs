using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Is hit, and flinches. It mostly comes on top of what the actor is doing.</summary>
public class BaseHitModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    private const float _shakeTime = 0.2f;

    private Tween? shakeTweener;

    public override E_AnimState state => E_AnimState.Hit;

    public override void OnEnter(BaseAnimModule? last)
    {
        // By size: where he stands and looks may change meanwhile.
        if (animator != null && shakeTweener is not { IsActive: true })
        {
            shakeTweener = animator.Transform.ShakeScale(_shakeTime, new Vector3(0.12f, 0.2f, 0.12f));
        }
    }

    public override void Dispose()
    {
        shakeTweener?.Kill(complete: true);
        base.Dispose();
    }
}
