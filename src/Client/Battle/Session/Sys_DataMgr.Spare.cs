using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Sys_DataMgr
{
    /// <summary>Returns the islands in the battle. Each player has one.</summary>
    public static List<Entity> Get_AllHomeEntity() => Get_AllEntity(E_Entity.Home);

    /// <summary>Returns the behaviours that are being played. Each one is an entity with a <see cref="Comp_BevAgent"/>.</summary>
    public static List<Entity> Get_AllBevAgentEntity() => Get_AllEntity(E_Entity.BevAgent);

    /// <summary>Returns all entities that have a position on the field.</summary>
    public static List<Entity> Get_AllActorEntity() => Get_AllEntity(E_Entity.eNull).FindAll(static entity => entity.Get<Comp_ActorNode>() != null); // eNull: of any kind
}
