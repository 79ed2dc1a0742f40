using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Sys.Building;

namespace Vantor.Game.Map;

/// <content>
/// The part that shows where the player's heroes can land: only on the player's own ground, which lies around their buildings. Red marks cover the buildings
/// of others. When such a building is destroyed, its mark disappears, and the player gets its ground.
/// </content>
public sealed partial class MapFight
{
    /// <summary>Shows the red marks while a hero's card is selected, and a light on the cells where the hero can land.</summary>
    private readonly LandingMarks _landingMarks = new();

    /// <summary>Whether this is a real battle. In a replay, the player can't land heroes.</summary>
    private bool IsLive => battleData?.ePattern == E_Pattern.Battle;

    /// <summary>Whether the player's own island is attacked.</summary>
    private bool isMid => battleData!.homeDics[E_Direction.Middle].userID == battleData.ownerUID;

    /// <summary>Adds the marks of an approaching island.</summary>
    /// <param name="offset">How far the island will still move.</param>
    private void AddLandingMarks(Entity island, Vector3 offset)
    {
        if (!IsLive)
        {
            return;
        }
        var isFirstAttacker = homeDic.Count == 1;
        if (isFirstAttacker && isMid)
        {
            SetColorPlot(Sys_DataMgr.Get_HomeEntity(battleData!.playerDics[battleData.ownerUID]), default); // adds the marks of the player's island
        }
        SetColorPlot(island, offset); // adds the marks of the approaching island
    }

    /// <summary>Adds the marks of an island's buildings where the buildings will stand when the island has arrived.</summary>
    private void SetColorPlot(Entity island, Vector3 offset)
    {
        foreach (var (_, entity, node) in BuildingsOf(island))
        {
            if (node.Parent is var plot && plot != null)
            {
                _landingMarks.CollectMark(plot, entity.ParentMarkID, offset); // ParentMarkID: the id of the plot
            }
        }
    }

    /// <summary>Lets the player's heroes land where a building was destroyed.</summary>
    private void OnEntityDead(BattleMessageEnum.OnEntityDead message)
    {
        if (!IsLive || message.eEntity != E_Entity.Build ||
            Sys_DataMgr.Get_Entity(message.markID, E_Entity.Build).Get<Comp_Entity>() is not { } destroyed)
        {
            return;
        }
        var plotId = destroyed.ParentMarkID;
        if (IsOwnCore(plotId))
        {
            mapData.SetdelUIStop(true); // hero cards that are still being dragged have no effect now
        }
        _landingMarks.RemoveMark(plotId);
        GivePlotToPlayer(plotId);
        _landingMarks.UpdateLight();
    }

    private bool IsOwnCore(int plotId) =>
        SchemeMgr.singleton.GetBuildingInfoMgr().IsCenterBuilding(mapData.GetBuildingID(plotId)) && mapData.GetUserID(plotId) == battleData!.ownerUID;

    /// <summary>Makes the player the owner of the ground under a building. Small buildings have no ground of their own.</summary>
    private void GivePlotToPlayer(int plotId)
    {
        var plot = Sys_DataMgr.Get_Entity(plotId, E_Entity.Plot).Get<Comp_ActorNode>()?.actorTrans.uTransform;
        if (mapData.GetBuildingList(plotId) is { } building && plot != null &&
            SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(mapData.GetBuildingID(plotId)) is { } info && !Construction.IsSmallBuilding(info))
        {
            mapData.SetGlLsplayerId(new Vector2(info.Width, info.Height), (short)building.X, (short)building.Y, battleData!.ownerUID);
        }
    }
}
