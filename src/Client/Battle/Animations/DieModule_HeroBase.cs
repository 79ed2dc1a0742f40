using Vantor.Battle.Behaviours;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for heroes whose death is shown only by a behaviour from the animation table. Without this behaviour, the hero isn't removed.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public class DieModule_HeroBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseDieModule(markID, animator, bevs)
{
    public override void OnEnter(BaseAnimModule? last)
    {
        if (FindBehaviour(Effect) is { } behaviour) // the behaviour that shows the death
        {
            Sys_BevAgent.Play(behaviour, markID, interruptable: false, onEnd: (_, _) => NotifyDestroyEntity(frames: 1));
        }
    }
}
