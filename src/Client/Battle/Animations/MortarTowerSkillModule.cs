using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Attacks like others, and is ready for it from the start.</summary>
public sealed class MortarTowerSkillModule : BaseSkillModule
{
    public MortarTowerSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs) => SetModuleBool("isBattle", true);
}
