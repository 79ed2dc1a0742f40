using BuildingMsg;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Controller.Scene;

/// <summary>Controls the view in which the player edits a layout of the island and assigns heroes to its buildings.</summary>
public sealed partial class LayoutManagerSceneController : Sys_Singleton<LayoutManagerSceneController>, ISceneController
{
    /// <summary>The kind of each building by id, whether it is placed or not. The editor's panel owns this dictionary, and changes it.</summary>
    private Dictionary<int, int> BuildingServerIdList = [];

    /// <summary>
    /// The layout that the player is editing; null until there is one. It only gets the buildings' new positions when the player saves it or closes the
    /// editor.
    /// </summary>
    private LAYOUT_INFO? EditLayout;

    /// <summary>Ids of heroes, by the ids that their buildings have in the editor; 0 if the hero was removed.</summary>
    private readonly Dictionary<int, int> HeroBindList = [];

    private MapLayoutView? _MapLayoutView;

    /// <param name="MapId">Id of the island's surroundings in MapRes.json.</param>
    public void OpenScene(int MapId)
    {
        _MapLayoutView = MapLayoutView.GetInstance();
        _MapLayoutView.MapInit(MapId);
    }

    public void CloseScene()
    {
        _MapLayoutView.IfThere(view => view.CloseMap());
        _MapLayoutView = null;
    }

    public void SetEditLayout(LAYOUT_INFO? aLayout) => EditLayout = aLayout;

    /// <summary>Forgets which heroes are at which buildings. The view doesn't change.</summary>
    public void ClearHeroBindList() => HeroBindList.Clear();

    /// <param name="map">The kind of each building by id, whether it is placed or not. The dictionary isn't copied.</param>
    public void SetBuildingServerIdList(Dictionary<int, int> map) => BuildingServerIdList = map;

    public void AddBuilind(int ServerId, int BuildingId, short PosX, short PosY)
    {
        _MapLayoutView.IfThere(view => view.AddBuilding(CreateRecord(ServerId, BuildingId, PosX, PosY), pos: 0)); // pos isn't used
        RefreshBuildingFlag(ServerId);
    }

    /// <summary>Shows a building in a free place. Returns false if no place is free.</summary>
    public bool CreateBuilding(int ServerId, int BuildingId) => _MapLayoutView.IfThere(view => view.CreateBuilding(CreateRecord(ServerId, BuildingId, -1, -1)));

    public void RemoveBuilding(int ServerId)
    {
        if (GetBindHero(ServerId) > 0)
        {
            RemoveHero(ServerId);
        }
        _MapLayoutView.IfThere(view => view.DelBuilding(ServerId));
    }

    /// <summary>Gives a hero camp the flag of the camp that has this id on the island. While the flag is raised, the editor shows the camp's range.</summary>
    public void RefreshBuildingFlag(int ServerId) => _MapLayoutView.IfThere(view => view.SetFlagForm(ServerId, BuildingSys.GetInstance().GetHeroBaseStatus(ServerId)));

    /// <summary>Raises the flag of a hero camp, or lowers it if the status is 0.</summary>
    public void SetBuildingFlag(uint BuildingIndexId, uint Status) => _MapLayoutView.IfThere(view => view.SetFlagForm((int)BuildingIndexId, (int)Status));

    /// <summary>Attaches the small buildings to those on which they stand. Call it once all buildings are there.</summary>
    public void MineReset() => _MapLayoutView.IfThere(view => view.MineReset());

    /// <param name="gridPosi">Offset from the building to the middle of the screen, in cells.</param>
    public void LookAtBuilding(int BuildingIndexId, Vector2 gridPosi) => _MapLayoutView.IfThere(view => view.GetCameraToBuilding(BuildingIndexId, gridPosi));

    /// <param name="ServerId">Id that the building has in the editor, not on the island.</param>
    public void AddHero(int ServerId, int HeroId)
    {
        if (_MapLayoutView != null)
        {
            _MapLayoutView.AddHero(ServerId, HeroId, PosX: 2, PosY: 4); // the position isn't used
            HeroBindList[ServerId] = HeroId;
        }
    }

    /// <summary>Removes the hero from a building.</summary>
    public void RemoveHero(int ServerId)
    {
        if (_MapLayoutView != null)
        {
            _MapLayoutView.DelHero(ServerId);
            HeroBindList[ServerId] = 0;
        }
    }

    /// <summary>Returns the id of the hero at a building; 0 for none.</summary>
    public int GetBindHero(int IndexId) => HeroBindList.GetValueOrDefault(IndexId);

    /// <summary>Returns the id of the building to which a hero is assigned; 0 for none.</summary>
    public int GetBindBuildingId(int HeroId) => HeroBindList.FirstOrDefault(bound => bound.Value == HeroId).Key;

    /// <summary>Returns the ids of the small buildings that stand on a building; null if there are none.</summary>
    public int[]? GetSelectAnnex(int ServerId) => _MapLayoutView.IfThere(view => view.SelectAnnex(ServerId));

    /// <summary>If the camera is at a hero camp, moves the camera back and hides the camp's range.</summary>
    public void UnCheckShader() => _MapLayoutView.IfThere(view => view.UnCheckShader());

    /// <summary>Returns a picture of the layout from above.</summary>
    public Sprite? GetLayoutShot() => _MapLayoutView.IfThere(view => view.GetUserMap());

    /// <summary>Returns the placed buildings with their present positions. If a building isn't connected to the core, moves the camera there and returns null.</summary>
    public SM_AddBuilding[]? GetEditLayout() => _MapLayoutView.IfThere(view => view.IsBuildingConnection());

    /// <summary>Returns the layout's buildings without their positions, for the panel in which heroes are assigned to them.</summary>
    public List<BuildingData> GetBuildingDataList() =>
        [.. (EditLayout?.Data ?? []).Select(static entry =>
        {
            var level = LevelInLayout(entry.BuildingId);
            return new BuildingData
            {
                IndexId = (int)entry.IndexID,
                BuildingId = entry.BuildingId,
                Level = level,
                aInfo = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(entry.BuildingId, level),
            };
        })];

    /// <summary>Returns a building for its buttons and tip, with the highest level that this kind has on the island now.</summary>
    public BuildingData? GetBuildingData(int ServerId)
    {
        if (EditLayout?.Data.FirstOrDefault(entry => entry.IndexID == ServerId) is { } entry)
        {
            var building = WithPresentLevel(ServerId, entry.BuildingId);
            building.PosX = (ushort)entry.PosX;
            building.PosY = (ushort)entry.PosY;
            return building;
        }
        return BuildingServerIdList.TryGetValue(ServerId, out var kind) ? WithPresentLevel(ServerId, kind) : null;
    }

    /// <summary>Returns the screen position for buttons at a building: below it if <paramref name="direction"/> is true, else above it.</summary>
    public Vector2 GetPositionUI(int ServerId, bool direction) => _MapLayoutView == null ? default : _MapLayoutView.GetPositionUI(ServerId, direction);

    /// <summary>Returns the screen position above a building's roof, where its tips are shown.</summary>
    public Vector2 GetVerticesUI(int ServerId) => _MapLayoutView == null ? default : _MapLayoutView.GetVerticesUI(ServerId);

    /// <summary>Does nothing, because nothing is upgraded in a layout.</summary>
    public void UpgradeOverCallback(int ServerId)
    {
    }

    /// <summary>Returns the level that buildings of a kind get when the player uses the layout.</summary>
    private static short LevelInLayout(int buildingId)
    {
        var cardLevel = BuildingSys.GetInstance().GetBuildingCardLevel(buildingId);
        return cardLevel >= 0 ? (short)cardLevel : PresentLevel(buildingId); // cardLevel is -1 while this kind of building is locked
    }

    /// <summary>Returns the highest level of the buildings of this kind that are on the island now. If there are none, returns the level of a new one.</summary>
    private static short PresentLevel(int buildingId) => (short)Math.Max(BuildingSys.GetInstance().GetBuildingLevel(buildingId), 0);

    /// <summary>Creates the view's record of a building. A position of -1 stands for any free place.</summary>
    private static SM_AddBuilding CreateRecord(int serverId, int buildingId, short x, short y) => new()
    {
        SeverID = serverId,
        BuildingID = buildingId,
        Level = LevelInLayout(buildingId),
        posX = x,
        posY = y,
    };

    private static BuildingData WithPresentLevel(int serverId, int buildingId) => new()
    {
        IndexId = serverId,
        BuildingId = buildingId,
        Level = PresentLevel(buildingId),
        // Only used to see whether a hero can be stationed, which doesn't depend on the level.
        aInfo = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(buildingId, Level: 0),
    };
}
