using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Others show what he does.</summary>
public sealed class ThreeStageSkillModule : BaseSkillModule
{
    public ThreeStageSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) =>
        buff_atk_Cache = CacheOf("Buff_Skill");

    /// <summary>An attack that makes him stronger; null for an actor who has none.</summary>
    public BevCache? buff_atk_Cache { get; }

    public override void OnEnter(BaseAnimModule? last)
    {
    }
}
