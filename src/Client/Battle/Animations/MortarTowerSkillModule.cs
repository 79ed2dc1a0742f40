using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Attacks like others, and is ready for it from the start.</summary>
public sealed class MortarTowerSkillModule : BaseSkillModule
{
    public MortarTowerSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs)
    {
        atk_hasPre_Cache = AddAttack("Attack_hasPre");
        SetModuleBool("isBattle", true);
    }

    /// <summary>An attack for which it takes aim first; null for a tower that has none.</summary>
    public BevCache? atk_hasPre_Cache { get; }
}
