using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>
/// An animation module that doesn't show attacks. No entity uses it yet. Despite its name, it has no stages. It only provides
/// <see cref="buff_atk_Cache"/>.
/// </summary>
public sealed class ThreeStageSkillModule : BaseSkillModule
{
    public ThreeStageSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) =>
        buff_atk_Cache = FindBehaviourAndTrigger("Buff_Skill");

    /// <summary>The behaviour of the effect with which the entity strengthens itself; null if there is no such effect.</summary>
    public BevCache? buff_atk_Cache { get; }

    public override void OnEnter(BaseAnimModule? last)
    {
    }
}
