using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>A building just stands there.</summary>
public sealed class IdleModule_BuildingBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseIdleModule(markID, animator, bevs);
