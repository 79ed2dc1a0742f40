using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>
/// The animation module for entities whose attacks aren't shown. Despite its name, it has no stages. It only provides <see cref="buff_atk_Cache"/>,
/// which nothing plays yet.
/// </summary>
public sealed class ThreeStageSkillModule : BaseSkillModule
{
    public ThreeStageSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) =>
        buff_atk_Cache = CacheOf("Buff_Skill");

    /// <summary>The behaviour of the effect with which the entity strengthens itself; null if there is no such effect.</summary>
    public BevCache? buff_atk_Cache { get; }

    public override void OnEnter(BaseAnimModule? last)
    {
    }
}
