using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Shows buildings in the idle state. They don't move, and need nothing beyond the base class.</summary>
/// <param name="bevs">The behaviours that show the entity's effects, by the effects' names in the animation table.</param>
public sealed class IdleModule_BuildingBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseIdleModule(markID, animator, bevs);
