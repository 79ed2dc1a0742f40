using Vantor.Battle.Components;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for cores. Warns players when their own core is hit.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public sealed class HitModule_OwnerCoreBuilding(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs)
    : HitModule_BuildingBase(markID, animator, bevs)
{
    private bool _isFirstHit = true;

    public override void OnEnter(BaseAnimModule? last)
    {
        base.OnEnter(last);
        if (hostEntity.Get<Comp_BattleUnit>()?.eCampSide == E_CampSide.Player_Side && hostEntity.Get<Comp_ActorNode>() is { } core &&
            (_isFirstHit || IsOffScreen(core.actorTrans.Pos)))
        {
            _isFirstHit = false;
            MessageBroker.Default.Publish(new BattleMessageEnum.BevMessage { msgName = "ShowAlart" });
        }
    }

    // GetScreenPos finds the place for a sign at the edge of the screen, and returns false if the position is visible.
    private static bool IsOffScreen(Vector3 position) => EdgeSign.GetScreenPos(position, border: 0, out _, out _);
}
