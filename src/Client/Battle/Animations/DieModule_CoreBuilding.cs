using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for cores that are destroyed. The camera moves to them.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public sealed class DieModule_CoreBuilding(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs)
    : DieModule_BuildingBase(markID, animator, bevs)
{
    public override void OnEnter(BaseAnimModule? last)
    {
        base.OnEnter(last);
        MoveCameraToThisCore(E_Entity.Build);
    }
}
