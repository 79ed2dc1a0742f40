using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for entities whose attacks are shown elsewhere. It shows nothing itself.</summary>
public sealed class ThreeStageSkillModule : BaseSkillModule
{
    public ThreeStageSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) =>
        buff_atk_Cache = CacheOf("Buff_Skill");

    /// <summary>An attack that strengthens the entity; null if it has none.</summary>
    public BevCache? buff_atk_Cache { get; }

    public override void OnEnter(BaseAnimModule? last)
    {
    }
}
