using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Sys_DataMgr
{
    public static List<Entity> Get_AllHomeEntity() => Get_AllEntity(E_Entity.Home);

    /// <summary>The behaviours that play.</summary>
    public static List<Entity> Get_AllBevAgentEntity() => Get_AllEntity(E_Entity.BevAgent);

    /// <summary>All that has a place on the field.</summary>
    public static List<Entity> Get_AllActorEntity() => Get_AllEntity(E_Entity.eNull).FindAll(static entity => entity.Get<Comp_ActorNode>() != null);
}
