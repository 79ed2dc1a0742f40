using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>A hero on whom the battle depends.</summary>
public sealed class DieModule_CoreBoss(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : DieModule_HeroBase(markID, animator, bevs)
{
    public override void OnEnter(BaseAnimModule? last)
    {
        base.OnEnter(last);
        GazeAt(E_Entity.Hero);
    }
}
