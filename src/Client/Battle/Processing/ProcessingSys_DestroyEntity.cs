using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Removes entities from the field, with everything that is attached to them.</summary>
public sealed class ProcessingSys_DestroyEntity : ProcessingSys<CompEvent_DestroyEntity, Struct_DestroyEntity>
{
    [Injected] private readonly EntityFilter<Comp_Entity>? _entities = null;

    /// <summary>Removes an entity when this system runs next, which can be in the same tick.</summary>
    public static void DestroyOnNextRun(int markId) => BattleScheduler.NewEventEntityWith<CompEvent_DestroyEntity>().structs.Add(new() { markID = markId });

    /// <summary>Removes an entity after some seconds.</summary>
    public static void DestroyAfter(int markId, float seconds) => ProcessingSys_Delay.CallAfter(seconds, _ => DestroyOnNextRun(markId));

    protected override void Execute(in Struct_DestroyEntity action)
    {
        var entity = Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull); // eNull: of any kind
        if (entity.Get<Comp_Entity>() is not { } identity)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        var name = identity.Name;
        if (identity.eEntity == E_Entity.Plot)
        {
            DestroyBuildings(identity.MarkID);
        }
        Destroy(entity, identity);
        Done(action, name);
    }

    /// <summary>Destroys the buildings that stand on a plot.</summary>
    private void DestroyBuildings(int plotId)
    {
        foreach (var (entity, identity) in _entities!)
        {
            if (identity.ParentMarkID == plotId && identity.eEntity == E_Entity.Build)
            {
                Destroy(entity, identity);
            }
        }
    }

    private static void Destroy(Entity entity, Comp_Entity identity)
    {
        if (Sys_DataMgr.Get_HomeEntity(entity.Get<Comp_Subjection>()?.playerID ?? 0).Get<Comp_HomeNode>() is { } home)
        {
            home.buildingMarkIDs.Remove(identity.MarkID);
            home.plotMarkIDs.Remove(identity.MarkID);
            if (identity.eEntity == E_Entity.Hero)
            {
                home.heroMarkIDs.Remove(identity.MarkID);
            }
        }
        entity.Get<Comp_Animation>()?.DisposeModules();
        entity.Get<Comp_HangPoint>()?.Reset();
        if (entity.Get<Comp_ActorNode>() is { } actor)
        {
            if (identity.eEntity != E_Entity.Static) // Static is the main camera, which is still needed after the battle
            {
                actor.actorTrans.Recycle_ATransform();
            }
            actor.InitTrans();
        }
        entity.Destroy();
    }
}
