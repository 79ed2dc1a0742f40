using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>
/// The animation module for entities with a second kind of attack. It only provides <see cref="atk_2_Cache"/>, which nothing plays yet. Despite the
/// module's name, there is no third kind.
/// </summary>
public sealed class SpecialInThirdSkillModule : BaseSkillModule
{
    public SpecialInThirdSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) =>
        atk_2_Cache = FindAttack("Attack_Sec");

    /// <summary>The behaviour of the second kind of attack; null for none.</summary>
    public BevCache? atk_2_Cache { get; }
}
