using Vantor.Battle.Behaviours;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for dying heroes with a death behaviour of their own. If there is none, nothing is shown.</summary>
/// <param name="bevs">The effects of the entity from the animation table, by name.</param>
public class DieModule_HeroBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseDieModule(markID, animator, bevs)
{
    public override void OnEnter(BaseAnimModule? last)
    {
        if (ChainOf(Effect) is { } chain)
        {
            Sys_BevAgent.Play(chain, markID, interruptable: false, onEnd: (_, _) => NotifyDestroyEntity(frames: 1));
        }
    }
}
