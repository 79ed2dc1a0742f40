using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Attacks like others, and has a second attack ready.</summary>
public sealed class SpecialInThirdSkillModule : BaseSkillModule
{
    public SpecialInThirdSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) =>
        atk_2_Cache = AddAttack("Attack_Sec");

    /// <summary>Null for an actor who has none.</summary>
    public BevCache? atk_2_Cache { get; }
}
