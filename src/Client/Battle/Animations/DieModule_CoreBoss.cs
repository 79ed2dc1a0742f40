using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for dying bosses: heroes who count as a core, which the attacker has to defeat. The camera moves to them.</summary>
/// <param name="bevs">The entity's effects, by what they accompany: "Eft_Destroy" for its fall, or the ids of skills.</param>
public sealed class DieModule_CoreBoss(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : DieModule_HeroBase(markID, animator, bevs)
{
    public override void OnEnter(BaseAnimModule? last)
    {
        base.OnEnter(last);
        MoveCameraTo(E_Entity.Hero); // to this boss, who is a hero
    }
}
