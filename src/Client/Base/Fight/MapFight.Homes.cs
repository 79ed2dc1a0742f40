using System.Collections;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Game.Building;
using Vantor.Game.GameResources;

namespace Vantor.Game.Map;

/// <content>
/// The part about the buildings on the field. The attacked island is there from the start. The islands of other players arrive later, and enter the grid
/// where they stop.
/// <para>
/// Each building is created with a red mark, which shows where heroes can't land. <see cref="LandingMarks"/> takes the mark over when the island is in its
/// place, and shows it while a hero's card is selected. The marks on the player's side are empty, because heroes can land there.
/// </para>
/// </content>
public sealed partial class MapFight
{
    /// <summary>Seconds until the links appear, which mark where an island touches others.</summary>
    private const float _linkDelay = 1.5f;

    /// <summary>Asset number of the shortest link. Those of the three longer ones follow it.</summary>
    private const int _firstLinkModel = 232;

    /// <summary>Kind of the building on which a monster stands as the only target.</summary>
    private const int _bossBuilding = 21;

    /// <summary>The players whose islands have sailed to their places, by their numbers in the battle, not their user ids.</summary>
    private readonly HashSet<int> homeDic = [];

    /// <summary>The look of each player's ground, by user id.</summary>
    private readonly Dictionary<ulong, int> userSkinDic = [];

    /// <summary>Whether the player's own island is attacked.</summary>
    private bool isMid => battleData!.homeDics[E_Direction.Middle].userID == battleData.ownerUID;

    /// <summary>Whether sky and clouds still have to be adapted to the attacked island, which happens with its first building.</summary>
    private bool isSkin;

    /// <summary>Returns the middle of a cell in the scene.</summary>
    public Vector3 GetMapPosition(int x, int y) => new((x + 0.5f) * gridSize.X, 0, (y + 0.5f) * gridSize.Y);

    /// <summary>Puts a building of the battle in its place, with the ground under it.</summary>
    /// <param name="emptyPlot">Whether to leave out the ground.</param>
    public SceneObject OpenGridPlot(ulong userId, SceneObject building, int markID, int tableId, Vector2 anchor, bool emptyPlot)
    {
        if (PlaceBuilding(userId, building, markID, tableId, anchor) is not { } info)
        {
            return building;
        }
        var role = battleData!.TryGetRoleData(userId)!;
        if (info.SubType != BuildingParts.SmallBuildingType && role.dir == E_Direction.Middle && battleData.GetCampSide(role) == E_CampSide.Enemy_Side)
        {
            if (isSkin && !battleData.Kind.IsInsideScreen)
            {
                isSkin = false;
                // Adapts the sky and the clouds to the ground.
                _buildings.SetCloudBG(mainCamera, mapData.MapObj[MapData.SurroundingsObject], showUserSkinDic(userId));
                BattleLook.ShowSky(mainCamera);
            }
            _landingMarks.TakeMarkOf(building.Transform, markID); // takes over the mark that PlaceBuilding has created
        }
        // Adds the ground.
        _buildings.OpenGridPlotNoAsync(building, new Vector2(info.Width, info.Height), emptyPlot || HasNoGround(tableId), showUserSkinDic(userId), tableId);
        if (!emptyPlot && !HasNoGround(tableId))
        {
            BattleLook.AddRim(building, info.Width, battleData.GetCampSide(role) != E_CampSide.Enemy_Side);
        }
        return building;
    }

    /// <summary>Stores the look of a player's ground.</summary>
    public void AddUserSkinDic(ulong userId, int skin) => userSkinDic[userId] = skin;

    /// <summary>Returns the look of a player's ground; 1 until the player's core has been placed.</summary>
    public int showUserSkinDic(ulong userId) => userSkinDic.GetValueOrDefault(userId, 1);

    /// <summary>Removes the ground under all entities of the battle.</summary>
    public void DelPlot()
    {
        var field = Scene.Find("BattleField_Entity");
        foreach (var plot in field == null ? [] : field.GetComponentsInChildren<Transform>(includeInactive: true).Where(static plot => plot.Owner.Name == "foundation"))
        {
            Destroy(plot.Owner);
        }
    }

    /// <summary>Whether a kind has no ground of its own. These kinds only stand for the positions of heroes in an arena.</summary>
    private static bool HasNoGround(int tableId) => tableId is 97 or 98 or 99;

    private void ClearIslands()
    {
        homeDic.Clear();
        userSkinDic.Clear();
        isSkin = true;
        _landingMarks.Clear();
    }

    /// <summary>Puts a building on the field. Returns its table row; null if the player isn't in this battle, or the building is unknown.</summary>
    private BuildingBaseInfo? PlaceBuilding(ulong userId, SceneObject building, int markID, int tableId, Vector2 anchor)
    {
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        if (battleData?.TryGetRoleData(userId) is not { } role || table.GetBuildingBaseInfo(tableId) is not { } info)
        {
            return null;
        }
        bossPlot |= tableId == _bossBuilding; // for a boss, the camera moves differently
        if (table.IsCenterBuilding(tableId))
        {
            AddUserSkinDic(userId, mapData.GetSkin(info.Race));
        }
        var size = new Vector2(info.Width, info.Height);
        if (info.SubType != BuildingParts.SmallBuildingType && role.dir == E_Direction.Middle) // small buildings have no cells of their own
        {
            // Enters the building into the grid.
            mapData.SetGlLsFight(markID, tableId, (short)anchor.X, (short)anchor.Y, statue: 0, level: 0, info.NoBlock, size, userId);
        }
        _buildings.ResetBuild(building, size, anchor); // moves the model to its place
        if (info.SubType != BuildingParts.SmallBuildingType)
        {
            _buildings.AddColorPlace(building, size, battleData.GetCampSide(role) == E_CampSide.Player_Side); // creates a red mark: heroes can't land near enemies
        }
        return info;
    }

    /// <summary>Enters an island into the grid when it has arrived. Later messages about the same island are ignored.</summary>
    private void OnHomeMoved(BattleMessageEnum.RefreshMapData message)
    {
        if (battleData == null || !battleData.roleDatas.TryGetValue(message.playerId, out var role) || !homeDic.Add(message.playerId)) // the island has arrived before
        {
            return;
        }
        var home = Sys_DataMgr.Get_HomeEntity(message.playerId);
        AddHome(home, role.userID, message.deltaPos);
        ApplyRules(_rules with { PanArea = GetPanArea() });
        if (battleData.ePattern == E_Pattern.Battle)
        {
            if (homeDic.Count == 1 && isMid) // the first attackers have reached the player's own island
            {
                SetColorPlot(Sys_DataMgr.Get_HomeEntity(battleData.playerDics[battleData.ownerUID]), default);
            }
            SetColorPlot(home, message.deltaPos);
        }
        if (role.dir >= E_Direction.Left)
        {
            dir = (int)role.dir; // the side from which the island has come; GetContact reads it
            if (battleData.Kind.HasRounds)
            {
                SetDir(dir.ToString(), isShown: false); // hides the arrow for this side, since the enemies are here
            }
        }
        if (!battleData.Kind.IsInsideScreen)
        {
            // The battle shows the collision of the islands at this point.
            message.resp?.Invoke(GetContact(role.userID) ?? MiddleOf(home) + message.deltaPos);
        }
    }

    /// <summary>Enters an island's buildings into the grid.</summary>
    private void AddHome(Entity home, ulong userId, Vector3 offset)
    {
        foreach (var (building, entity, node) in BuildingsOf(home))
        {
            if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(building.tableID) is not { SubType: not BuildingParts.SmallBuildingType } info)
            {
                continue; // small buildings stand on the cells of others
            }
            if (mapData.GetBuildingList(entity.ParentMarkID) is { } oldPosition)
            {
                mapData.DelBuildingData(oldPosition.X, oldPosition.Y);
            }
            var center = (node.Position + offset) / gridSize.X;
            var x = (int)MathF.Round(center.X - (info.Width / 2f));
            var y = (int)MathF.Round(center.Z - (info.Height / 2f));
            mapData.SetGlLsFight(entity.ParentMarkID, building.tableID, (short)x, (short)y, statue: 0, level: 0, info.NoBlock, new Vector2(info.Width, info.Height), userId);
        }
    }

    /// <summary>Returns where a player's buildings touch others, and shows the links there. Null if they don't touch any.</summary>
    private Vector3? GetContact(ulong userId)
    {
        var contacts = mapData.GetHandover(dir, userId);
        if (!isArena)
        {
            StartRoutine(ShowLinks(contacts, userId));
        }
        if (contacts.Count == 0)
        {
            return null;
        }
        var cells = contacts[0].Aggregate(Vector2.Zero, static (sum, cell) => sum + cell) / contacts[0].Count * gridSize;
        return new Vector3(cells.X, 0, cells.Y);
    }

    /// <summary>Shows a link for each list of touching cells, after a short delay.</summary>
    private IEnumerator ShowLinks(List<List<Vector2>> contacts, ulong userId)
    {
        yield return Wait.Seconds(_linkDelay);
        foreach (var cells in SceneController.IsOpen(this) ? contacts : [])
        {
            var link = ResourcesMgr.GetGrid(LinkOf(cells.Count), Scope().Transform);
            link.Name = userId.ToString();
            link.Transform.Position = new Vector3(cells[0].X * gridSize.X, 0, cells[0].Y * gridSize.Y);
            link.Transform.EulerAngles = new Vector3(0, (dir - _firstDirection) * 90, 0); // a quarter turn for each side after the left one
            if (dir >= (int)E_Direction.Right) // the link runs towards smaller coordinates, so it starts after the last cell
            {
                link.Transform.Position -= link.Transform.Forward * (cells.Count * gridSize.X);
            }
        }
    }

    /// <summary>Hides the links of a player who was defeated; all links if it is the player in the middle.</summary>
    private void HideLinks(ulong userId)
    {
        if (battleData?.homeDics.GetValueOrDefault(E_Direction.Middle).userID == userId)
        {
            HideBorder(); // all links
        }
        else
        {
            SetDir(userId.ToString(), isShown: false); // the links have the user id as their name
        }
    }

    /// <summary>Returns the asset number of the link for a number of touching cells. The first is for up to 3 cells, each longer one for 2 more.</summary>
    private static int LinkOf(int cells) => _firstLinkModel + Math.Clamp((cells / 2) - 1, 0, 3);

    /// <summary>Gives the ground of a destroyed building to the player, so that heroes can land there.</summary>
    private void OnEntityDead(BattleMessageEnum.OnEntityDead message)
    {
        if (battleData?.ePattern != E_Pattern.Battle || message.eEntity != E_Entity.Build ||
            Sys_DataMgr.Get_Entity(message.markID, E_Entity.Build).Get<Comp_Entity>() is not { } destroyed)
        {
            return;
        }
        var markId = destroyed.ParentMarkID;
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        var kind = mapData.GetBuildingID(markId);
        if (table.IsCenterBuilding(kind) && mapData.GetUserID(markId) == battleData.ownerUID)
        {
            mapData.SetdelUIStop(true); // hero cards that are still being dragged have no effect now
        }
        _landingMarks.RemoveMark(markId); // heroes can land here now
        var plot = Sys_DataMgr.Get_Entity(markId, E_Entity.Plot).Get<Comp_ActorNode>()?.actorTrans.uTransform;
        if (mapData.GetBuildingList(markId) is { } building && plot != null &&
            table.GetBuildingBaseInfo(kind) is { } info && info.SubType != BuildingParts.SmallBuildingType)
        {
            mapData.SetGlLsplayerId(new Vector2(info.Width, info.Height), (short)building.X, (short)building.Y, battleData.ownerUID);
            _landingMarks.TakeMarkOf(plot, markId); // only an ally's building can still have its mark, an empty one
        }
        _landingMarks.UpdateLight();
    }

    /// <summary>Lets <see cref="LandingMarks"/> take over the marks of an island's buildings.</summary>
    private void SetColorPlot(Entity home, Vector3 offset)
    {
        foreach (var (_, entity, node) in BuildingsOf(home))
        {
            if (node.Parent is var building && building != null)
            {
                _landingMarks.TakeMarkOf(building, entity.ParentMarkID, offset); // ParentMarkID: the id of the building in the battle
            }
        }
    }

    /// <summary>Returns the buildings of an island that still exist, with their components and their objects in the scene.</summary>
    private static IEnumerable<(Comp_Subjection Building, Comp_Entity Entity, Transform Node)> BuildingsOf(Entity home)
    {
        foreach (var markId in home.Get<Comp_HomeNode>()?.buildingMarkIDs ?? [])
        {
            var building = Sys_DataMgr.Get_Entity(markId, E_Entity.Build);
            if (building.Get<Comp_Subjection>() is { } owner && building.Get<Comp_Entity>() is { } entity &&
                building.Get<Comp_ActorNode>()?.actorTrans.uTransform is var node && node != null)
            {
                yield return (owner, entity, node);
            }
        }
    }

    /// <summary>Returns the middle of an island's buildings.</summary>
    private static Vector3 MiddleOf(Entity home)
    {
        Vector3[] positions = [.. BuildingsOf(home).Select(static building => building.Node.Position with { Y = 0 })];
        return positions.Length == 0
            ? home.Get<Comp_ActorNode>()?.actorTrans.Pos ?? default
            : positions.Aggregate(Vector3.Zero, static (sum, position) => sum + position) / positions.Length;
    }
}
