/*
 * Adds a grid of named homes to the world map once, in the constructor. Show then only changes
 * what is displayed with them: their names, and the menu of the player's own home. Both work on
 * the views that exist at that moment, so homes need time to get a view before Show or Shown is
 * used.
 */
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Render;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;
using Vantor.Sys.WorldMap;

namespace Vantor.Benchmarks;

/// <summary>Fills the picture with homes whose names can be hidden, and opens the menu of the player's own home.</summary>
internal sealed class Labels
{
    private const ulong _firstId = 910_000;
    private const int _inRow = 8;

    private readonly ulong[] _homes;

    public Labels(int count)
    {
        // Set before the homes are added, so that the limit equals their number.
        QualitySettingMgr.singleton.current.maxHomeCount = count;
        var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        _homes = [.. Enumerable.Range(0, count).Select(static i => _firstId + (ulong)i)];
        for (var i = 0; i < count; i++)
        {
            // Rows of eight, centred in x. Index 10 is column 2 of row 1: -1.5 * 215 = -322.5 in
            // x, and -230 in z.
            var place = Map.GetServerWorldPosByClientWorldPos(middle + new Vector3(((i % _inRow) - 3.5f) * 215, 0, ((i / _inRow) - 2) * 230));
            MainMapSys.GetInstance().CommonAddRoleToWorldMap(new()
            {
                Info = new()
                {
                    BaseInfo = new() { UserId = _homes[i], Name = $"Islander {i}", Lvl = i },
                    CoreLvl = 4,
                    GuildId = 900,
                    GuildShortName = "SUN",
                    StayPoint = new ST_WORLD_POINT { X = place.x, Y = place.y },
                },
            });
        }
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    /// <summary>
    /// Searches the views anew on each read, and counts those that have a player HUD.
    /// </summary>
    public int Shown => Views.Count(static view => view.GetHUD(HUDType.Player) != null);

    /// <summary>Views of the homes near the picture; other homes have no view.</summary>
    private IEnumerable<UnitView> Views =>
        from home in _homes
        let view = Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, home)?.view
        where view != null
        select view;

    public void Show(bool areNamed, bool hasMenu)
    {
        foreach (var view in Views)
        {
            view.AreNamesShown = areNamed;
        }
        // Without a menu, an empty gesture is posted instead, which names no home.
        var tap = hasMenu ? new GestureInfo { unitType = EUnitType.Home, id = PlayerSys.GetInstance().GetUserId() } : new GestureInfo();
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_WorldMap_Gesture_Event, 0, tap);
    }
}
