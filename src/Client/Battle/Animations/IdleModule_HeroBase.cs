using Vantor.Battle.Behaviours;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>A hero. He drops onto the field with an effect.</summary>
public class IdleModule_HeroBase : BaseIdleModule
{
    public IdleModule_HeroBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs)
    {
        SetTrigger("_born");
        Appear("HeroAppear");
    }

    protected void Appear(string effect) =>
        Sys_BevAgent.Play(ChainOf(effect) ?? CommonChain(BevID.Hero_Birth), markID, [0], [0], running: agents);
}
