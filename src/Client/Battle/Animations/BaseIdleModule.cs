using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Stands. The animator returns to this by itself.</summary>
public class BaseIdleModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    public override E_AnimState state => E_AnimState.Idle;

    public override bool loop => true;
}
