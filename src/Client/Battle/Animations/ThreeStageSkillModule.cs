using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>An animation module that doesn't show attacks. It only provides <see cref="buff_atk_Cache"/>, which nothing plays yet.</summary>
public sealed class ThreeStageSkillModule : BaseSkillModule
{
    public ThreeStageSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) =>
        buff_atk_Cache = FindEffect("Buff_Skill");

    /// <summary>The behaviour of the effect with which the entity strengthens itself; null for none.</summary>
    public BevCache? buff_atk_Cache { get; }

    public override void OnEnter(BaseAnimModule? last)
    {
    }
}
