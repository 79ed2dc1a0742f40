using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>A beam is gone as soon as its tower does something else.</summary>
public sealed class LaserAtkModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseSkillModule(markID, animator, bevs)
{
    public override void OnExit(BaseAnimModule next)
    {
        Interrupt(true);
        base.OnExit(next);
    }
}
