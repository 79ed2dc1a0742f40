using GameUtils;

namespace Vantor.Battle.Pools;

/// <summary>Lends models to the battle.</summary>
public sealed class Sys_ActorPoolMgr : EcsSysSingleton<Sys_ActorPoolMgr>
{
    private Sys_ActorPoolMgr()
    {
    }

    public static void ReturnActor(Actor actor) => EngineObject.Destroy(actor.Owner);
}
