using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Shows an entity in the idle state. The animator returns to the idle animation by itself.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public class BaseIdleModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    public override E_AnimState state => E_AnimState.Idle;

    public override bool loop => true;
}
