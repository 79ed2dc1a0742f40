/*
 * Takes a building out of the map's grid when the player picks it, and enters it again where it is
 * put down. Tap and buildingErrorMove lead to Take, which removes it through Uncover and decides
 * in lianBool whether it may be dragged. DownMove ends what Take began: Settle chooses between the
 * new place and the old one, and Cover writes it to the grid. Between the two, IsMove,
 * newGridbuildingCreate, buildingSize and Record describe the building in hand. Objects are found
 * by names made from their cells, so names and grid must change together.
 */
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.UI.Build;
using Vantor.UI.Mgr;

namespace Vantor.Game.Building;

/// <content>Choosing, lifting and putting down.</content>
public sealed partial class BuildingMove
{
    /// <summary>
    /// Compared with SeverID, the id of one building, whereas _heroCamp is compared with
    /// buildingID.
    /// </summary>
    private const int _core = 1;
    private const int _heroCamp = 7;
    private const int _liftSound = 381;

    /// <summary>
    /// DownMove sets this back to true, so PutDownFor reads it before calling DownMove.
    /// </summary>
    private bool isShowList = true;
    /// <summary>
    /// While this is true, buildingErrorMove refuses to lift anything, and a tap on another
    /// building only puts down the one in hand.
    /// </summary>
    private bool showBuildingListBool;

    /// <summary>What that list showed last.</summary>
    private int lastClick;

    /// <summary>The list of what can be built may come back when the building is put down.</summary>
    public void SetisShowList(bool isAllowed) => isShowList = isAllowed;

    /// <summary>The building in hand came from that list.</summary>
    public void SetShowBuildingListBool(bool isFromList) => showBuildingListBool = isFromList;

    /// <summary>Chooses a building and lifts it.</summary>
    /// <param name="lian">False only chooses it.</param>
    public void buildingErrorMove(MapGridData gridData, bool lian)
    {
        var building = View.FindObject(GridName.Of(gridData.posX, gridData.posY));
        if (IsMove || showBuildingListBool || (guideBool && gridData.SeverID != guideSeverId) || building == null)
        {
            return;
        }
        UnFightDistancent();
        // Even with lian false, IsMove becomes true, so DownMove is still needed before another
        // building can be lifted.
        Take(building, gridData, lian);
        View.SetPlayAudio(false);
    }

    /// <summary>Puts down what is in hand: here, or where it was when it can't stand here.</summary>
    /// <param name="isClick">Nobody is told.</param>
    /// <param name="Down">False: back to where it was in any case.</param>
    public void DownMove(bool isClick, bool Down)
    {
        if (!IsMove)
        {
            return;
        }
        IsMove = movemap = false;
        LetGo();
        var building = newGridbuildingCreate;
        newGridbuildingCreate = null;
        // The object is gone, but Take had removed its record from the grid, so the record is
        // entered again. No message is sent.
        if (building == null)
        {
            Cover(Record, Record.childBuilding, null);
            return;
        }
        // A drop counts only if the caller wants it, the building may move and its place isn't
        // red; otherwise Settle takes it back.
        var isAccepted = Down && lianBool && !IsRed(building);
        Settle(building, isAccepted, isClick);
        // Checked after Settle, so Record holds the final place.
        if (isAccepted && guideBool && Record.SeverID == guideSeverId && new Vector2(Record.posX, Record.posY) == targetGuidePos)
        {
            isShowList = false;
            // The guide ends before the message goes out. In the reverse order, a receiver that
            // set the next guided move at once would have it cancelled here.
            CloseGuideMoveBuilding();
            Send_BuildingMoveOver_Msg(Record.SeverID);
        }
        (isShowList, showBuildingListBool) = (true, false);
        View.ArrowAdd();
        View.SetMapFlag();
        View.TipPosDicClera();
    }

    /// <summary>Whoever has just put down a new building may want to go on.</summary>
    private void ReopenList()
    {
        if (UIMgr.instance.IsGuideRunning() || BuildingSys.GetInstance().GetCityUnBuildCount() <= 0)
        {
            return;
        }
        var list = UIMgr.instance.OpenPanel<BuildingLayListPanel>();
        list.InitLayList(lastClick);
        list.OnLayListPanelCloseEvent += race => lastClick = race;
    }

    /// <summary>
    /// Called for a short tap with nothing in hand, and by PutDownFor once DownMove has emptied the
    /// hand.
    /// </summary>
    private void Tap(SceneObject building)
    {
        if (!GridName.TryRead(building.Name, out var x, out var y))
        {
            return;
        }
        var cell = Data.GetInteriorGrid()[x, y];
        // The core, and during a guide every building but the requested one, is only shown as
        // chosen: IsMove stays false and the grid is untouched.
        if (cell.SeverID == _core || (guideBool && cell.SeverID != guideSeverId))
        {
            (selectGo, oldGameobj) = (building, building);
            Data.SetCreateBuildingInfo(new MapGridData { SeverID = 0 });
            ShowChosen(building, cell);
            Send_Building_Msg(cell.SeverID, cell.buildingID, cell.level, cell.posX, cell.posY, cell.statue, Selected, true);
            SoundController.singleton.ClickBuilding(cell.buildingID);
            return;
        }
        Take(building, cell, true);
    }

    private void Take(SceneObject building, MapGridData cell, bool mayMove)
    {
        (selectGo, oldGameobj, newGridbuildingCreate, IsMove) = (building, building, building, true);
        // Must be set before Uncover, which clears as many cells as this says.
        buildingSize = SizeOf(building);
        // Some fields are overwritten below, so this works on a copy and leaves the grid's cell as
        // it is.
        var taken = cell.Copy();
        // The cell's own record doesn't describe a small building standing there, so the child's
        // id, level and state replace it. The emptied heroID also keeps Uncover from playing a
        // hero's voice.
        if (IsSmall(building) && Data.GetSubType(cell.posX, cell.posY) is { } child)
        {
            (taken.SeverID, taken.buildingID, taken.level, taken.statue, taken.childBuilding) = (child.SeverID, child.BuildingID, child.Level, child.statue, []);
            (taken.ArmySeverID, taken.heroID) = (-1, []);
        }
        Data.SetCreateBuildingInfo(taken);
        Data.SetBuildingInfo(taken.Copy());
        Uncover(building, taken);
        // Decided while the building is out of the grid. Small buildings skip the connection
        // check.
        lianBool = mayMove && taken.SeverID != _core &&
            (IsSmall(building) || MapVerify.GetInstance().IsBuildingConnection(PlaceOf(taken), buildingSize, taken.buildingID, 1));
        Send_Building_Msg(taken.SeverID, taken.buildingID, taken.level, taken.posX, taken.posY, taken.statue, Selected, true);
        if (!lianBool)
        {
            // It can't move, so it returns to the grid at once. It stays in hand, though, until
            // DownMove.
            Cover(taken, taken.childBuilding, null);
            ShowChosen(building, taken);
            return;
        }
        Send_MobileProgress_Msg(false, taken.SeverID);
        Buildings.OpenGridColor(building, gridG, gridR, buildingSize, taken.buildingID, taken.level);
        Buildings.fightDistancentShow(building, true, taken.buildingID, taken.level);
        Buildings.ShowSigns(building);
        Buildings.SetColor(building, MayStand(PlaceOf(taken)) ? gridG : gridR);
        Buildings.SetAnim(building, 2);
        View.ShowScope(true);
        View.ClearUnder(PlaceOf(taken), buildingSize);
        SoundController.singleton.PlaySound(_liftSound, building);
    }

    /// <summary>
    /// Measures the size itself, because Tap comes here without setting buildingSize.
    /// </summary>
    private void ShowChosen(SceneObject building, MapGridData cell)
    {
        Buildings.GetClikeBuilding(building, false);
        Buildings.OpenGridColor(building, gridG, gridR, SizeOf(building), cell.buildingID, cell.level);
        Buildings.SetColorActive(building, false);
        Buildings.fightDistancentShow(building, true, cell.buildingID, cell.level);
    }

    private void Settle(SceneObject building, bool isAccepted, bool isClick)
    {
        // Keeps the place the player wanted, for the message about a refusal. Lifted at (10, 12)
        // and dropped on red at (14, 12), the building returns to (10, 12), but the message names
        // (14, 12).
        var asked = Record.Copy();
        if (!isAccepted && GridName.TryRead(building.Name, out var x, out var y))
        {
            (Record.posX, Record.posY) = ((short)x, (short)y);
        }
        BuildingController.SetLifted(building, false);
        Buildings.SetColorActive(building, false);
        Buildings.fightDistancentShow(building, false, 0, 0);
        View.ShowScope(false);
        oldGameobj = null;
        // If lianBool is false, Take has already put the building back into the grid.
        if (lianBool)
        {
            MapVerify.GetInstance().IsGetsCreatebuilding(PlaceOf(Record), buildingSize, true);
            var moved = Cover(Record, Record.childBuilding, building);
            Buildings.SetPosition(building, PlaceOf(Record), buildingSize);
            View.LoadingAudio(Record.buildingID);
            if (isAccepted)
            {
                View.SetIsPhto(true);
            }
            else if (!IsSmall(building))
            {
                Buildings.addMoveEffect(building); // where it has others to lean on
            }
            if (!isClick)
            {
                Tell(isAccepted ? Record : asked, isAccepted);
                // Empty when the building went back to its old place, as its children haven't
                // moved either.
                moved.ForEach(child => Send_Building_Msg(child.SeverID, child.BuildingID, child.Level, child.posX, child.posY, child.statue, Moved, isAccepted));
            }
        }
        else if (!isClick)
        {
            Tell(asked, false);
        }
    }

    private void Tell(MapGridData building, bool isAccepted) =>
        Send_Building_Msg(building.SeverID, building.buildingID, building.level, building.posX, building.posY, building.statue, Moved, isAccepted);

    private void Uncover(SceneObject building, MapGridData cell)
    {
        if (cell.buildingID == _heroCamp && cell.heroID.Length > 0 && SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(cell.heroID[0]) is { } hero)
        {
            SoundController.singleton.PlaySound(hero.Voice, building);
        }
        if (!IsSmall(building))
        {
            Data.BuildingReset(cell.posX, cell.posY, buildingSize);
        }
        else if (GridName.TryRead(cell.buildingName, out var x, out var y))
        {
            Data.RemoveSubType(new ChildBuilding { SeverID = cell.SeverID }, x, y);
        }
    }

    /// <summary>Enters a building into the grid, with all that stands on it.</summary>
    /// <returns>What has moved with it.</returns>
    private static List<ChildBuilding> Cover(MapGridData building, ChildBuilding[] children, SceneObject? thing)
    {
        var moved = new List<ChildBuilding>();
        if (KindOf(building) is not { } info)
        {
            return moved;
        }
        if (info.SubType == _small)
        {
            Data.RemoveBuildingDic(building.SeverID);
            Data.AddSubType(building.SeverID, building.buildingID, building.posX, building.posY, building.statue, building.level);
            return moved;
        }
        Data.SetGlLs(building.SeverID, building.buildingID, building.posX, building.posY, building.statue, building.level, new Vector2(info.Width, info.Height), info.NoBlock);
        Data.SetGridType(building.posX, building.posY, building);
        // The name still holds the old cell, so this is the distance moved: from (10, 12) to (14,
        // 11) it is (4, -1), and a child at (11, 13) goes to (15, 12). An unreadable name counts
        // as no move.
        var way = GridName.TryRead(building.buildingName, out var x, out var y) ? (X: building.posX - x, Y: building.posY - y) : default;
        foreach (var child in children)
        {
            var there = child with { posX = (short)(child.posX + way.X), posY = (short)(child.posY + way.Y) };
            Data.RemoveBuildingDic(child.SeverID);
            Data.AddSubType(there.SeverID, there.BuildingID, there.posX, there.posY, there.statue, there.Level);
            if (way == default || thing == null)
            {
                continue;
            }
            moved.Add(there);
            // The child's object still bears its old name. Without the new one, a later tap on it
            // would read the wrong cell.
            if (thing.Transform.Find(GridName.Of(child.posX, child.posY)) is var small && small != null)
            {
                small.Owner.Name = GridName.Of(there.posX, there.posY);
            }
        }
        // Comes last, because the distance above is worked out from the old name.
        building.buildingName = GridName.Of(building.posX, building.posY);
        return moved;
    }

    private static Vector2 PlaceOf(MapGridData cell) => new(cell.posX, cell.posY);
}
