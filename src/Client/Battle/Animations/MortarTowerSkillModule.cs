using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for the attacks of mortar towers. The towers are ready to fire from the start.</summary>
public sealed class MortarTowerSkillModule : BaseSkillModule
{
    public MortarTowerSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : base(markID, animator, bevs)
    {
        atk_hasPre_Cache = FindAttack("Attack_hasPre");
        SetModuleBool("isBattle", true);
    }

    /// <summary>The behaviour of an attack for which the tower takes aim first; null for none.</summary>
    public BevCache? atk_hasPre_Cache { get; }
}
