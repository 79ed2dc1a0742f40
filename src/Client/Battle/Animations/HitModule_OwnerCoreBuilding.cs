using Vantor.Battle.Components;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for cores. Warns the player of the first hit on the player's core, and of each one off the screen.</summary>
public sealed class HitModule_OwnerCoreBuilding(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs)
    : HitModule_BuildingBase(markID, animator, bevs)
{
    private bool _first = true;

    public override void OnEnter(BaseAnimModule? last)
    {
        base.OnEnter(last);
        if (hostEntity.Get<Comp_BattleUnit>()?.eCampSide == E_CampSide.Player_Side && hostEntity.Get<Comp_ActorNode>() is { } core &&
            (_first || EdgeSign.GetScreenPos(core.actorTrans.Pos, 0, out _, out _)))
        {
            _first = false;
            MessageBroker.Default.Publish(new BattleMessageEnum.BevMessage { msgName = "ShowAlart" });
        }
    }
}
