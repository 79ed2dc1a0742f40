using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Sys.Building;

namespace Vantor.Game.Map;

/// <content>
/// The part that puts islands on the field. <c>OpenGridPlot</c> is called for each building that the battle creates. The attacked island is already in
/// its place, so its buildings enter the grid at once. Those of all other islands follow in <see cref="OnIslandApproaching"/>.
/// Red marks on the buildings of others show where the player's heroes can't land, see <see cref="LandingMarks"/>.
/// </content>
public sealed partial class MapFight
{
    /// <summary>A kind of building: ruins with a monster on them, which is the battle's only target.</summary>
    private const int _bossBuilding = 21;

    /// <summary>Numbers (not user ids) of the players whose islands have begun to approach.</summary>
    private readonly HashSet<int> homeDic = [];

    /// <summary>Returns the middle of a cell in the scene.</summary>
    public Vector3 GetMapPosition(int x, int y) => new((x + 0.5f) * gridSize.X, 0, (y + 0.5f) * gridSize.Y);

    /// <summary>Puts a building on the field, with the ground under it. Returns the building.</summary>
    /// <param name="userId">The owner of the building.</param>
    /// <param name="markID">Id of the building's plot in the battle. It is also the building's id in the grid.</param>
    /// <param name="tableId">The kind of building.</param>
    /// <param name="anchor">The building's first cell.</param>
    /// <param name="emptyPlot">Whether to leave out the ground.</param>
    public SceneObject OpenGridPlot(ulong userId, SceneObject building, int markID, int tableId, Vector2 anchor, bool emptyPlot)
    {
        if (PlaceWithoutGround(userId, building, markID, tableId, anchor) is not { } info)
        {
            return building;
        }
        var role = battleData!.TryGetRoleData(userId)!;
        var isEnemy = battleData.GetCampSide(role) == E_CampSide.Enemy_Side;
        var isOnAttackedIsland = role.dir == E_Direction.Middle;
        if (isEnemy && isOnAttackedIsland && !Construction.IsSmallBuilding(info))
        {
            AdaptCloudsToIsland(userId); // has an effect only for the island's first building
            // These marks appear when the player selects a hero's card. Approaching islands get theirs in OnIslandApproaching.
            _landingMarks.CollectMark(building.Transform, markID);
        }
        var hasGround = !emptyPlot && !HasNoGround(tableId);
        _buildings.OpenGridPlotNoAsync(building, new Vector2(info.Width, info.Height), !hasGround, showUserSkinDic(userId), tableId);
        if (hasGround)
        {
            BattleLook.AddEarthBelow(building, info.Width, isOwn: !isEnemy);
        }
        return building;
    }

    /// <summary>
    /// Puts a building on the field, and creates its landing mark. Returns its table row; null if the player isn't in this battle, or the building is unknown.
    /// </summary>
    private BuildingBaseInfo? PlaceWithoutGround(ulong userId, SceneObject building, int markID, int tableId, Vector2 anchor)
    {
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        if (battleData?.TryGetRoleData(userId) is not { } role || table.GetBuildingBaseInfo(tableId) is not { } info)
        {
            return null;
        }
        bossPlot |= tableId == _bossBuilding; // the camera moves differently for this target
        if (table.IsCenterBuilding(tableId))
        {
            AddUserSkinDic(userId, mapData.GetSkin(info.Race)); // the core determines the look of the player's ground
        }
        var isOnAttackedIsland = role.dir == E_Direction.Middle;
        if (isOnAttackedIsland && !Construction.IsSmallBuilding(info))
        {
            EnterIntoGrid(userId, markID, tableId, info, (short)anchor.X, (short)anchor.Y);
        }
        var size = new Vector2(info.Width, info.Height);
        _buildings.ResetBuild(building, size, anchor); // moves the model to its place
        if (!Construction.IsSmallBuilding(info))
        {
            _buildings.AddColorPlace(building, size, isMyPlot: battleData.GetCampSide(role) == E_CampSide.Player_Side); // creates the landing mark
        }
        return info;
    }

    /// <summary>Puts the buildings of an approaching island into the grid where they will stop. Tells the battle where islands will collide.</summary>
    private void OnIslandApproaching(BattleMessageEnum.RefreshMapData message)
    {
        if (battleData == null || !battleData.roleDatas.TryGetValue(message.playerId, out var role))
        {
            return;
        }
        var isNew = homeDic.Add(message.playerId); // a set of players
        if (!isNew)
        {
            return;
        }
        var island = Sys_DataMgr.Get_HomeEntity(message.playerId);
        AddHome(island, role.userID, message.deltaPos);
        ApplyRules(_rules with { PanArea = GetPanArea() }); // the camera can now move over this island, too
        AddLandingMarks(island, message.deltaPos);
        if (role.dir >= E_Direction.Left) // one of the four sides, not the middle
        {
            dir = (int)role.dir; // the side from which the island comes; GetContact reads it
            if (battleData.Kind.HasRounds)
            {
                SetDir(dir.ToString(), isShown: false); // hides the arrow that has announced enemies on this side
            }
        }
        if (!battleData.Kind.IsInsidePanel) // a battle in a small part of a panel doesn't move the camera to the collision
        {
            message.resp?.Invoke(GetContact(role.userID) ?? MiddleOf(island) + message.deltaPos); // the battle shows the collision at this point
        }
    }

    /// <summary>Enters the buildings of an approaching island into the grid.</summary>
    /// <param name="offset">How far the island will still move.</param>
    private void AddHome(Entity island, ulong userId, Vector3 offset)
    {
        foreach (var (building, entity, node) in BuildingsOf(island))
        {
            var (tableId, plotId) = (building.tableID, entity.ParentMarkID);
            if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(tableId) is not { } info || Construction.IsSmallBuilding(info))
            {
                continue;
            }
            if (mapData.GetBuildingList(plotId) is { } oldPosition) // the building is already in the grid, and moves to other cells
            {
                mapData.DelBuildingData(oldPosition.X, oldPosition.Y);
            }
            var center = (node.Position + offset) / gridSize.X;
            var x = (int)MathF.Round(center.X - (info.Width / 2f));
            var y = (int)MathF.Round(center.Z - (info.Height / 2f));
            EnterIntoGrid(userId, plotId, tableId, info, (short)x, (short)y);
        }
    }

    private void EnterIntoGrid(ulong userId, int plotId, int tableId, BuildingBaseInfo info, short x, short y) =>
        mapData.SetGlLsFight(plotId, tableId, x, y, statue: 0, level: 0, info.NoBlock, new Vector2(info.Width, info.Height), userId);

    /// <summary>
    /// Returns the buildings of an island that still exist, with their objects in the scene. <c>Building.tableID</c> is the kind of building, and
    /// <c>Entity.ParentMarkID</c> the id of its plot.
    /// </summary>
    private static IEnumerable<(Comp_Subjection Building, Comp_Entity Entity, Transform Node)> BuildingsOf(Entity island)
    {
        foreach (var markId in island.Get<Comp_HomeNode>()?.buildingMarkIDs ?? [])
        {
            var building = Sys_DataMgr.Get_Entity(markId, E_Entity.Build);
            if (building.Get<Comp_Subjection>() is { } subjection && building.Get<Comp_Entity>() is { } entity &&
                building.Get<Comp_ActorNode>()?.actorTrans.uTransform is var node && node != null)
            {
                yield return (subjection, entity, node);
            }
        }
    }

    /// <summary>Returns the middle of an island's buildings.</summary>
    private static Vector3 MiddleOf(Entity island)
    {
        Vector3[] positions = [.. BuildingsOf(island).Select(static building => building.Node.Position with { Y = 0 })];
        return positions.Length == 0
            ? island.Get<Comp_ActorNode>()?.actorTrans.Pos ?? default
            : positions.Aggregate(Vector3.Zero, static (sum, position) => sum + position) / positions.Length;
    }
}
