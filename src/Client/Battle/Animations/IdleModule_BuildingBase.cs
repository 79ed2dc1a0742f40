using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for idle buildings, which don't move.</summary>
public sealed class IdleModule_BuildingBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseIdleModule(markID, animator, bevs);
