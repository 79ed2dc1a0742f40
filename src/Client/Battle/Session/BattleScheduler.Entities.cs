using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle;

/// <content>The part that creates the entities of a battle. Each one has a kind, and a mark id, which identifies it in the battle.</content>
public sealed partial class BattleScheduler
{
    /// <param name="comp">The component with the entity's kind and mark id.</param>
    public static Entity NewEntity(E_Entity kind, out Comp_Entity comp)
    {
        var entity = singleton._world!.NewEntity();
        comp = entity.Add<Comp_Entity>();
        comp.Register(singleton._world.Marks, entity);
        SetCompEntity(comp, kind);
        return entity;
    }

    /// <summary>Creates an entity with a further component.</summary>
    /// <param name="comp">The component with the entity's kind and mark id.</param>
    public static Entity NewEntityWith<T>(E_Entity kind, out Comp_Entity comp, out T component) where T : class, new()
    {
        var entity = NewEntity(kind, out comp);
        component = entity.Add<T>();
        return entity;
    }

    /// <summary>Creates an event. A system processes the event when it runs next, and has to destroy the event's entity.</summary>
    public static T NewEventEntityWith<T>() where T : class, new()
    {
        NewEntityWith<T>(E_Entity.Event, out _, out var component);
        return component;
    }

    /// <summary>Creates an entity with which <see cref="Behaviours.Sys_BevAgent"/> plays a behaviour: what a skill or buff looks like in battle.</summary>
    public static Comp_BevAgent NewBevAgentEntity()
    {
        NewEntityWith<Comp_BevAgent>(E_Entity.BevAgent, out _, out var agent);
        return agent;
    }

    /// <summary>Gives an entity its kind and a new mark id.</summary>
    public static void SetCompEntity(Comp_Entity comp, E_Entity kind)
    {
        comp.MarkID = Utility.GetActorID();
        comp.eEntity = kind;
    }

    /// <summary>Adds a trigger: an action that begins in a certain logic frame. Does nothing outside of a battle.</summary>
    public static void AddTriggerAction(BaseTriggerData? trigger)
    {
        if (trigger != null)
        {
            singleton._world?.comp_TriggerMgr?.AddTriggerData(trigger.beginFps, trigger);
        }
    }
}
