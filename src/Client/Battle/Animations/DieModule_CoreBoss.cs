using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for dying bosses: heroes who count as a core.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public sealed class DieModule_CoreBoss(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : DieModule_HeroBase(markID, animator, bevs)
{
    public override void OnEnter(BaseAnimModule? last)
    {
        base.OnEnter(last);
        MoveCameraToThisCore(E_Entity.Hero); // a boss is a hero
    }
}
