using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for towers that attack with a beam. The beam disappears as soon as the tower's state changes.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public sealed class LaserAtkModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseSkillModule(markID, animator, bevs)
{
    public override void OnExit(BaseAnimModule next)
    {
        Interrupt(force: true); // even if the beam should be shown to its end
        base.OnExit(next);
    }
}
