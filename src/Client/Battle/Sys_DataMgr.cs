using GameUtils;
using Vantor.Battle.Components;
using Vantor.Battle.Define;

namespace Vantor.Battle;

/// <summary>Finds things of the battle under way.</summary>
public sealed class Sys_DataMgr : EcsSysSingleton<Sys_DataMgr>
{
    private readonly EntityFilter<Comp_Entity>? entityFilter = null;
    private readonly Comp_DataMgr? comp_Data = null;

    private Sys_DataMgr()
    {
    }

    /// <param name="kind">Of any kind when it is null.</param>
    public static Entity Get_Entity(int markId, E_Entity kind)
    {
        if (singleton.entityFilter is { } all)
        {
            foreach (var (entity, known) in all)
            {
                if (known.MarkID == markId && (kind == E_Entity.eNull || known.eEntity == kind))
                {
                    return entity;
                }
            }
        }
        return default;
    }

    /// <summary>A player's home, by the battle's number for him.</summary>
    public static Entity Get_HomeEntity(int playerId) => Get_Entity(playerId, E_Entity.Home);

    /// <summary>The battle's number for a player; -1 for one who isn't there.</summary>
    public static int Get_Battle_PlayerID(ulong battleId, ulong userId) =>
        singleton.comp_Data is { } data && data.battleID == battleId ? data.playerDics.GetValueOrDefault(userId, -1) : -1;
}
