using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for the attacks of entities that have a second kind of attack.</summary>
public sealed class SpecialInThirdSkillModule : BaseSkillModule
{
    public SpecialInThirdSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) =>
        atk_2_Cache = FindAttack("Attack_Sec");

    /// <summary>The second kind of attack; null if the entity has none.</summary>
    public BevCache? atk_2_Cache { get; }
}
