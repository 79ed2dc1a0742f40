using Vantor.Render;

namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>The state of a dying unit. The unit is removed at once, but its models stay until the animation of the death is over.</summary>
public sealed class DeathState(UnitLogic unitLogic) : UnitState(unitLogic)
{
    /// <summary>Id of the behaviour that shows a death.</summary>
    private const int _deathBehaviourId = 1004;

    /// <summary>Id of the behaviour that shows how a guard's buff flies to its lord. Guards are the monsters around a lord.</summary>
    private const int _buffBehaviourId = 1005;

    /// <summary>Seconds after which the models are removed, even if the animation is still running.</summary>
    private const float _maxSeconds = 10;

    public override EUnitState eState => EUnitState.Death;

    public override void OnEnter()
    {
        var data = unitLogic.data;
        var layer = unitLogic.layerLogic;
        var view = layer.view.GetUnitView(data.uType, data.id);
        if (view != null)
        {
            view.SetFreezeState(true); // keeps the models when the unit is removed
            view.SetGoLayer(0); // the engine's default layer, because the models no longer belong to a unit
            view.DestroyAllHUD(); // its name and health
            if (view.StartBehavioursChain(_deathBehaviourId, onFinish: RemoveModels) == null)
            {
                RemoveModels();
            }
            else
            {
                GameEffectMgr.Instance.StarTimer(_maxSeconds, RemoveModels);
                PlayBuffEffect(view);
            }
        }
        layer.RemoveFromResidentRoleCache(data.uType, data.id); // units in this cache always stay loaded, and can't be removed
        layer.RemoveUnitLogic(data.uType, data.id);
        base.OnEnter();

        void RemoveModels()
        {
            if (view != null && view.isFrozen)
            {
                view.SetFreezeState(false);
                layer.view.RemoveUnitView(data.uType, data.id);
            }
        }
    }

    /// <summary>Plays the effect of the buff that a dead guard gives to its lord.</summary>
    private void PlayBuffEffect(UnitView view)
    {
        const float heightAboveLord = 200;
        if (unitLogic.data is not LordGuardMonsterData guard || unitLogic.layerLogic.GetUnitLogic(EUnitType.LordMonster, guard.lordId)?.data is not LordMonsterData lord)
        {
            return;
        }
        var (x, y) = guard.cellPos - lord.cellPos; // the table lists the guards of a lord by this offset
        if (SchemeMgr.singleton.GetLordMonsterInfoMgr().GetLordGuardMonsterInfo(lord.npcId, x, y) is not { } row)
        {
            return;
        }
        // Numbers in NodeRes.json: a ball of light that flies to the lord, and the effect that follows on the lord.
        var (ballEffect, effectOnLord) = row.BuffId switch { 5000301 => (244, 241), 5000201 => (243, 240), _ => (242, 239) };
        view.StartBehavioursChain(_buffBehaviourId, behaviour =>
        {
            behaviour.Set("ball", ballEffect);
            behaviour.Set("buff", effectOnLord);
            behaviour.Set("initPos", view.Transform.Position);
            behaviour.Set("targetPos", lord.worldPos);
            behaviour.Set("targetPos+Offset", lord.worldPos + new Vector3(0, heightAboveLord, 0));
        });
    }
}
