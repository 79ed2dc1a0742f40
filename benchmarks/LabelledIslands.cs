using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Render;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;
using Vantor.Sys.WorldMap;

namespace Vantor.Benchmarks;

/// <summary>Fills the screen with islands whose names can be hidden, and opens the menu of the player's own island.</summary>
internal sealed class LabelledIslands
{
    private const ulong _firstUserId = 910_000;
    private const int _islandsInRow = 8;

    // Distances between the islands, in units.
    private const float _columnWidth = 215;
    private const float _rowHeight = 230;

    private readonly ulong[] _userIds;

    public LabelledIslands(int count)
    {
        QualitySettingMgr.singleton.current.maxHomeCount = count;
        var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        _userIds = [.. Enumerable.Range(0, count).Select(static i => _firstUserId + (ulong)i)];
        for (var i = 0; i < count; i++)
        {
            // Subtracting 3.5 columns and 2 rows puts the middle of the islands in the middle of the screen.
            var offset = new Vector3(((i % _islandsInRow) - 3.5f) * _columnWidth, 0, ((i / _islandsInRow) - 2) * _rowHeight);
            var position = Map.GetServerWorldPosByClientWorldPos(middle + offset);
            MainMapSys.GetInstance().CommonAddRoleToWorldMap(new()
            {
                Info = new()
                {
                    BaseInfo = new() { UserId = _userIds[i], Name = $"Islander {i}", Lvl = i },
                    CoreLvl = 4,
                    GuildId = 900,
                    GuildShortName = "SUN",
                    StayPoint = new ST_WORLD_POINT { X = position.x, Y = position.y },
                },
            });
        }
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    /// <summary>Number of islands that have a label, whether it is visible or hidden.</summary>
    public int Count => LoadedIslands.Count(static view => view.GetHUD(HUDType.Player) != null);

    /// <summary>The <see cref="UnitView"/> of each island near the camera; the others aren't loaded.</summary>
    private IEnumerable<UnitView> LoadedIslands =>
        from userId in _userIds
        let view = Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, userId)?.view
        where view != null
        select view;

    public void Show(bool areNamed, bool hasMenu)
    {
        foreach (var view in LoadedIslands)
        {
            view.AreLabelsShown = areNamed;
        }
        // A tap on the player's own island opens its menu, and a tap on the water closes it.
        var tap = hasMenu ? new GestureInfo { unitType = EUnitType.Home, id = PlayerSys.GetInstance().GetUserId() } : new GestureInfo();
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_WorldMap_Gesture_Event, 0, tap);
    }
}
