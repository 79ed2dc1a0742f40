using Vantor.Battle.Animations;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>The part that shows how heroes and buildings die, and how the ground of destroyed islands drops.</content>
public sealed partial class Sys_PluginBattle
{
    // When an island is destroyed, its heroes and its ground drop. The distance is in world units, the times are in seconds.
    private const float _dropDepth = 50;
    private const float _dropTime = 1;
    private const float _heroDropsAfter = 0.8f;
    private const float _plotDropsAfter = 0.7f;

    /// <summary>The number of the next logic frame.</summary>
    private static int NextFrame => BattleScheduler.singleton.NextAFPS;

    /// <summary>Runs an action after a delay, which begins when a certain logic frame is shown.</summary>
    /// <param name="id">Id of the entity or army to which the action belongs; 0 for none. Not used.</param>
    /// <param name="beginFps">Number of the logic frame, not a rate.</param>
    /// <param name="endFps">Number of the logic frame by which the action should be over.</param>
    private static void RunLater(float seconds, int id, int beginFps, int endFps, Action action) =>
        BattleScheduler.AddTriggerAction(new TriggerData_Delay(id, beginFps, endFps, new Struct_Delay
        {
            delayTime = seconds,
            chainLinkedPar = 1, // normal speed
            onFinished = result =>
            {
                // If action() throws an exception, onFinished is called a second time, with an error. Then action() mustn't run again.
                if (result.IsSuccess)
                {
                    action();
                }
            },
        }));

    /// <summary>Plays one of the common behaviours.</summary>
    private static void PlayBehaviour(int behaviour, int caster, params int[] recipients) =>
        Sys_BevAgent.Play(SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, behaviour), caster, recipients, interruptable: false);

    private void OnMsgLogic_EntityDead(BMSG_ENTITY_DEAD message)
    {
        for (var i = 0; i < message.dataLen; i++)
        {
            var id = message.id[i];
            var death = (E_DeathType)message.deathType[i];
            if (id > 0)
            {
                RunLater(seconds: 0, id, message.fps, message.endFps, () => RemoveFromBattle(Sys_DataMgr.Get_Entity(id, E_Entity.eNull), death)); // eNull: of any kind
            }
        }
    }

    /// <summary>Removes an entity from its island, and shows how the entity dies or leaves the field.</summary>
    private void RemoveFromBattle(Entity entity, E_DeathType death)
    {
        if (entity.Get<Comp_Entity>() is not { } identity)
        {
            return;
        }
        if (entity.Get<Comp_Subjection>() is { } ownership)
        {
            if (comp_Data.roleDatas.TryGetValue(ownership.playerID, out var role) && role.Armies.TryGetValue(ownership.armyID, out var army))
            {
                army.isWithdrawn = death == E_DeathType.Destroy; // this type means that the unit leaves the field unbeaten
                foreach (var unit in army.UnitDatas) // the hero can be sent again later, and then all units of the army are created anew
                {
                    unit.used = false;
                    unit.created = false;
                    unit.model = null;
                }
            }
            var island = Sys_DataMgr.Get_HomeEntity(ownership.playerID).Get<Comp_HomeNode>();
            (identity.eEntity switch
            {
                E_Entity.Build => island?.buildingMarkIDs,
                E_Entity.Hero => island?.heroMarkIDs,
                _ => null,
            })?.Remove(identity.MarkID);
        }
        StopEntity(entity);
        switch (identity.eEntity)
        {
            case E_Entity.Build:
                Internal_Building_GoDie(entity, isDropping: death == E_DeathType.Fall);
                break;
            case E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon:
                Internal_Hero_GoDie(entity, death);
                break;
        }
    }

    /// <summary>Stops an entity, and removes everything attached to it: bars, marks and the effects of its buffs.</summary>
    private static void StopEntity(Entity entity)
    {
        entity.Remove<Comp_Movement>();
        entity.Get<Comp_HangPoint>()?.RemoveOrnaments();
        if (entity.Get<Comp_Attribute>() is { } health)
        {
            (health.pnl_ArmyInfo, health.hpBarComp, health.powerComp) = (null, null, null); // the bars will be reused for other entities
        }
        if (entity.Get<Comp_Animation>() is { mainStatus: { } status } actor)
        {
            (status.eAnimState, status.animData) = (E_AnimState.Idle, null);
            actor.animModules[(short)E_AnimState.Buff].Interrupt(force: true);
        }
    }

    /// <summary>Shows how a hero, soldier or summoned unit dies, returns to the island, or drops with the island.</summary>
    private static void Internal_Hero_GoDie(Entity hero, E_DeathType death)
    {
        var id = hero.Get<Comp_Entity>()!.MarkID;
        PublishDeath(hero);
        switch (death)
        {
            case E_DeathType.Destroy: // the hero leaves the field unbeaten
                if (Sys_DataMgr.Get_HomeEntity(hero.Get<Comp_Subjection>()?.playerID ?? 0).Get<Comp_HomeNode>() is { } island)
                {
                    PlayBehaviour(BevID.Hero_Return, id, island.coreBuildinMarkID);
                }
                break;
            case E_DeathType.Fall: // the island below the hero is destroyed
                RunLater(_heroDropsAfter, id, NextFrame, NextFrame + 1, () => Drop(hero, () => PlayDeath(id)));
                break;
            case E_DeathType.Damage:
                PlayDeath(id);
                break;
        }
    }

    /// <summary>Shows how a building is destroyed. If it is a core, announces that its player has lost.</summary>
    /// <param name="isDropping">Whether the ground below the building drops, because its island is destroyed.</param>
    private void Internal_Building_GoDie(Entity building, bool isDropping)
    {
        var identity = building.Get<Comp_Entity>()!;
        PublishDeath(building);
        PlayDeath(identity.MarkID);
        if (building.Get<Comp_BattleUnit>() is { core: true } && comp_Data.roleDatas.TryGetValue(building.Get<Comp_Subjection>()!.playerID, out var role))
        {
            // The camera moves only to the core of the battle's target or of this device's player.
            if (role.userID == comp_Data.targetUID || role.userID == comp_Data.ownerUID)
            {
                var chain = SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, BevID.CamGazeTo);
                Sys_BevAgent.Play(chain, identity.MarkID, recipientIds: [], durations: [1], interruptable: false); // this behaviour ignores the duration
            }
            MessageBroker.Default.Publish(new BattleMessageEnum.PlayerDefeated { userID = role.userID });
        }
        if (isDropping)
        {
            Internal_Plot_GoDie(identity.ParentMarkID, isDropping: true);
        }
    }

    /// <summary>Removes a plot, which is the ground below a building.</summary>
    /// <param name="isDropping">Whether the plot drops before it is removed.</param>
    private static void Internal_Plot_GoDie(int id, bool isDropping)
    {
        var plot = Sys_DataMgr.Get_Entity(id, E_Entity.Plot);
        if (!plot.IsAlive)
        {
            return;
        }
        if (isDropping)
        {
            RunLater(_plotDropsAfter, id, NextFrame, NextFrame + 1, () => Drop(plot, Remove));
        }
        else
        {
            Remove();
        }

        void Remove() => BattleScheduler.AddTriggerAction(new TriggerData_DestroyEntity(id, NextFrame, NextFrame + 1, new Struct_DestroyEntity { markID = id }));
    }

    /// <summary>Lets an entity drop. Does nothing if the entity has no visible object.</summary>
    private static void Drop(Entity dropping, Action onDropped)
    {
        const int yAxis = 1;
        if (dropping.Get<Comp_ActorNode>()?.actorTrans.uTransform is var transform && transform != null)
        {
            transform.TweenPosition(yAxis, transform.Position.Y - _dropDepth, _dropTime).SetEase(Ease.InSine).OnComplete(onDropped);
        }
    }

    private static void PlayDeath(int id) => BattleScheduler.AddTriggerAction(new TriggerData_AnimBridge(id, NextFrame, NextFrame + 1, new Struct_AnimBridge
    {
        markID = id,
        eAnimState = E_AnimState.Die,
        animData = new DeathData(BaseAnimModule.DieTrigger),
        isOccupy = true, // replaces the previous animation
    }));

    private static void PublishDeath(Entity entity)
    {
        var identity = entity.Get<Comp_Entity>()!;
        var ownership = entity.Get<Comp_Subjection>();
        MessageBroker.Default.Publish(new BattleMessageEnum.OnEntityDead
        {
            eEntity = identity.eEntity,
            markID = identity.MarkID,
            armyID = ownership?.armyID ?? 0,
            tableID = ownership?.tableID ?? 0,
        });
    }
}
