using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>
/// The animation module for destroyed buildings. Plays the building's own death effect, which also removes the building and leaves ruins.
/// </summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public class DieModule_BuildingBase(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseDieModule(markID, animator, bevs)
{
    public override void OnEnter(BaseAnimModule? last)
    {
        if (FindBehaviour(Effect) is { } behaviour && Sys_DataMgr.Get_Entity(markID, E_Entity.Build).Get<Comp_Entity>() is { } building)
        {
            // The parent of a building is its plot: the ground below it.
            Sys_BevAgent.Play(behaviour, building.ParentMarkID, [markID], interruptable: false);
        }
    }
}
