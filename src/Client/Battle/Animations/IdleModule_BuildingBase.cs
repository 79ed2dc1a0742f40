using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Shows buildings in the idle state. They don't move, and need nothing beyond the base class.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public sealed class IdleModule_BuildingBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseIdleModule(markID, animator, bevs);
