using Vantor.Battle.Behaviours;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for entities that play an effect when they are hit.</summary>
public class HitModule_HitEftBase : BaseHitModule
{
    /// <summary>The behaviour that shows a hit; null for none.</summary>
    private readonly BevChain? chain_GetHit;

    /// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
    public HitModule_HitEftBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) =>
        chain_GetHit = FindBehaviour("Eft_GetHit");

    public override void OnEnter(BaseAnimModule? last)
    {
        if (chain_GetHit != null)
        {
            Sys_BevAgent.Play(chain_GetHit, casterId: markID, recipientIds: [markID], interruptable: false);
        }
    }
}
