using System.Collections;
using Vantor.Game.Map;
using Vantor.Sys.SysMessage.Msg;
using Vantor.Sys.Visitor;

namespace Vantor.Controller.Scene;

/// <summary>Shows another player's island. The player can't change anything there.</summary>
public sealed partial class VisitorSceneController : Sys_Singleton<VisitorSceneController>
{
    private readonly CoveredWork _request = new(E_ViewStatus.VISITOR);
    private MapObserveView? _VisitorView;

    public bool IsOpen => _VisitorView != null;

    /// <summary>Requests another player's island. Clouds cover the screen until the server has answered. The answer opens the island.</summary>
    public void Visit(ulong owner) => CameraMove.GetInstance().LoadingSetHome(() => _request.Start(RequestIsland(owner)));

    /// <param name="MapId">Id of the island's surroundings in MapRes.json.</param>
    public void OpenScene(int MapId)
    {
        _VisitorView = MapObserveView.GetInstance();
        _VisitorView.MapInit(MapId);
        ShowBuilding();
        ShowHero();
    }

    /// <summary>Hides the buildings of the visited island until <see cref="CloseScene"/> removes them.</summary>
    public void HideBuildings() => _VisitorView.IfThere(static view => view.HideBuildings());

    public void CloseScene()
    {
        _VisitorView.IfThere(view => view.CloseMap());
        _VisitorView = null;
    }

    public void ShowBuilding()
    {
        var buildings = (VisitorSys.GetInstance()._VisitorData?.Builds ?? []).Select(static building => new SM_AddBuilding
        {
            BuildingID = building.ConfigId,
            SeverID = building.ArmyId,
            Level = (short)building.Level,
            posX = (short)building.PosX,
            posY = (short)building.PosY,
        }).ToArray();
        if (buildings.Length > 0)
        {
            _VisitorView.IfThere(view => view.AddBuilding(buildings, pos: 0)); // pos isn't used
        }
    }

    public void ShowHero()
    {
        foreach (var hero in VisitorSys.GetInstance()._VisitorData?.Armys ?? [])
        {
            _VisitorView.IfThere(view => view.AddHero(hero.BaseId, hero.ConfigId, PosX: 2, PosY: 4)); // BaseId is the hero's building; the position isn't used
        }
    }

    /// <summary>Returns the screen position for the tip below the selected building.</summary>
    /// <param name="BuildingIndexId">Not used.</param>
    public Vector2 GetPositionUI(int BuildingIndexId) => _VisitorView == null ? default : _VisitorView.GetPositionUI(BuildingIndexId, direction: true); // true: below

    private static IEnumerator RequestIsland(ulong owner)
    {
        const double timeoutSeconds = 20;
        var visitors = VisitorSys.GetInstance();
        visitors.RequestVisitor(owner, DBId: 0); // the game always uses 0
        for (var end = Time.Now + timeoutSeconds; visitors.IsAnswerExpected && Time.Now < end;)
        {
            yield return null;
        }
        visitors.StopWaiting();
    }
}
