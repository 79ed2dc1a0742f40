using Vantor.Battle;
using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <content>
/// The part that moves the camera over the field, and finds where things on the field appear on the screen. Arrows beside the attacked island, the
/// target, show the sides from which it can be attacked.
/// </content>
public sealed partial class MapFight
{
    /// <summary>User id of a target over which touches can't move the camera. The local servers have no such target.</summary>
    private const ulong _fixedCameraTarget = 1001001;

    private static readonly Plane _groundPlane = new(Vector3.UnitY, 0);

    /// <summary>The camera's first position over the field.</summary>
    private static readonly Vector3 _cameraPosition = new(80, 72, 80);

    /// <summary>Camera position from which both sides of the arena, and the crowd behind them, are visible.</summary>
    private static readonly Vector3 _arenaPosition = new(100.34f, 38.8f, 71.1f);
    private static readonly Vector3 _arenaAngles = new(32.4f, 0, 0);

    /// <summary>Camera position closer to the fighters in the arena.</summary>
    private static readonly Vector3 _arenaClosePosition = new(100.34f, 31, 87);

    /// <summary>The camera's rules for the current part of the battle.</summary>
    private CameraRules _rules = CameraRules.Still;

    /// <summary>The latest movement that <see cref="MoveCamera"/> has started; null for none. The method <see cref="CameraInit"/> doesn't use it.</summary>
    private Tween? cameraInit;

    /// <summary>Game time since which the camera rests. While the game moves it, this is the end of the movement.</summary>
    private double _cameraRestsSince;

    /// <summary>The building or arrow at which the tutorial points now; 0 for none.</summary>
    private int getbuildingId;

    /// <summary>Position of the building or arrow at which the tutorial points; null for none.</summary>
    private Transform? buildingUIObj;

    /// <summary>Puts the camera in its first position over the field or the arena.</summary>
    public void CameraInit()
    {
        if (isArena)
        {
            cameraMoveClass.setCameraPosition(_arenaPosition, _arenaAngles);
        }
        else
        {
            cameraMoveClass.setCameraPosition(_cameraPosition, new Vector3(45, 45, 0));
        }
    }

    /// <summary>Moves the camera back over the field, after another view has used it. Does nothing before the field is set up.</summary>
    public void ResumeCamera()
    {
        if (_rules.ShowsMarks) // true as soon as the field is set up
        {
            CameraInit();
            HomeSizeCamera(isSet: true);
        }
    }

    /// <summary>Sets whether touches can move and zoom the camera. In spite of the name, true frees it.</summary>
    /// <param name="canMove">Whether touches move the camera.</param>
    /// <param name="canZoom">Whether touches change the camera's height.</param>
    public void lockCamera(bool canMove, bool canZoom)
    {
        var isFree = battleData?.targetUID != _fixedCameraTarget;
        ApplyRules(_rules with { operateCam = canMove && isFree, isStadia = canZoom && isFree });
    }

    /// <summary>Returns the camera position from which the whole target is visible, and lets touches move the camera.</summary>
    /// <param name="isSet">Whether to move the camera there at once.</param>
    public Vector3 HomeSizeCamera(bool isSet)
    {
        if (isArena)
        {
            return default;
        }
        var position = GetTargetCameraPosition();
        if (isSet)
        {
            Transform.Position = position;
        }
        lockCamera(canMove: true, canZoom: true);
        return position;
    }

    /// <summary>Returns the camera position that shows the whole target with its arrows. The panel at the upper edge must not cover a core.</summary>
    private Vector3 GetTargetCameraPosition()
    {
        const int minHeight = 62;
        const int maxHeight = 120;
        const float arrowSpace = _arrowDistance + 4;
        var border = mapData.GetBorder(battleData!.targetUID); // the buildings with the smallest x, smallest y, largest x and largest y
        var low = new Vector3(border[0].X * gridSize.X, 0, border[1].Y * gridSize.Y);
        var high = new Vector3((border[2].X + SizeOf(border[2])) * gridSize.X, 0, (border[3].Y + SizeOf(border[3])) * gridSize.Y);
        return FieldFrame.BeforeBattle.FindCameraPosition(mainCamera, (low + high) / 2, [
            low, high, low with { X = high.X }, low with { Z = high.Z },
            new(low.X - arrowSpace, 0, _islandMiddle), new(high.X + arrowSpace, 0, _islandMiddle),
            new(_islandMiddle, 0, low.Z - arrowSpace), new(_islandMiddle, 0, high.Z + arrowSpace),
            .. CoreTopsOf(battleData.targetUID),
        ], minHeight, maxHeight);
    }

    /// <summary>Moves the camera to a building of this kind, for the tutorial.</summary>
    /// <param name="isOwn">Whether to look for it on the player's own island instead of the target.</param>
    public void CameraToBuildingPosi(int buildingId, bool isOwn)
    {
        if (GroundInMiddle() is not { } seen)
        {
            // The camera looks at the sky, so the way to the building can't be computed. Touches can move the camera again when the battle begins.
            lockCamera(canMove: false, canZoom: false);
            Transform.Position = _cameraPosition;
            return;
        }
        if (Getbuilding(buildingId, isOwn) is var building && building != null)
        {
            lockCamera(canMove: false, canZoom: false);
            MoveCamera(Transform.Position + building.Position - seen, 0.3f).OnComplete(() => lockCamera(canMove: true, canZoom: false));
        }
    }

    /// <summary>Sends the camera's height to the battle.</summary>
    public void SetCameraHeight(float height)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.OnCameraZoom { posY = height });
    }

    /// <summary>Returns the position of a cell on the screen, in interface coordinates.</summary>
    public Vector2 GetArrowUIPos(Vector2 cell) => UIMgr.instance.GetUIPosition(new Vector3(cell.X * gridSize.X, 0, cell.Y * gridSize.Y));

    /// <summary>Returns where the tutorial points on the screen: at a building of this kind, or an arrow of this direction. Zero if none.</summary>
    /// <param name="isOwn">Whether to look for the building on the player's own island instead of the target.</param>
    public Vector2 GetBuildingPositionUI(int id, bool isOwn, bool isArrow)
    {
        if (!SceneController.IsOpen(this))
        {
            return default;
        }
        if (id != getbuildingId || buildingUIObj == null)
        {
            if (isArrow)
            {
                Log.Info($"Arrow {id}");
            }
            var pointerOffset = isArrow ? new Vector3(0, 0, 0.5f) : new Vector3(-5, 0, -5); // from the corner to the middle
            var found = isArrow ? FindArrow(id) : Getbuilding(id, isOwn);
            getbuildingId = id;
            buildingUIObj = found == null ? null : AnchorOf(found, pointerOffset);
        }
        return buildingUIObj == null ? default : UIMgr.instance.GetUIPosition(buildingUIObj.Position);
    }

    /// <summary>Returns the first building of a kind, or null.</summary>
    /// <param name="isOwn">Whether to look for it on the player's own island instead of the target.</param>
    public Transform? Getbuilding(int buildingId, bool isOwn)
    {
        if (battleData == null)
        {
            return null;
        }
        var found = BuildingsOf(IslandOf(isOwn ? battleData.ownerUID : battleData.targetUID)).FirstOrDefault(building => building.Building.tableID == buildingId);
        return found.Node == null ? null : found.Node.Parent;
    }

    /// <summary>Sets the area in which the next hero can land, for the tutorial.</summary>
    /// <param name="offset">Half the size of the area. 1 or 2 on every axis selects one of two fixed points instead.</param>
    public void SetHeroDownPosi(Vector3 point, Vector3 offset)
    {
        if (offset == Vector3.One)
        {
            (point, offset) = (new Vector3(97.5f, 0, 141), default);
        }
        else if (offset == new Vector3(2))
        {
            (point, offset) = (new Vector3(121.5f, 0, 111), default);
        }
        mapData.SetDownHeroPosi(point, offset, isOn: true);
    }

    /// <summary>Tells <see cref="UserInput"/> where the finger is while the player drags a hero's card, and when the finger is lifted.</summary>
    private void ReportCardTouch()
    {
        var finger = UserInput.GetInstance();
        if (!finger.GetDownCard())
        {
            return;
        }
        if (finger.mouseDown() || finger.mouseHoldDown())
        {
            finger.PointOnField = Input.Touches[0].Position; // in screen points
            finger.SetMouseUI(Pointers.HitFirst(finger.PointOnField) != null);
            finger.SetDownHero(isDown: true);
            cameraMoveClass.SetIsSelect(isTap: true); // in battles, only spare code reads this
        }
        if (finger.mouseUp())
        {
            finger.SetUpHero(isUp: true);
        }
    }

    /// <summary>Returns the area of all buildings without its outer part, so that the camera never shows mostly water.</summary>
    private (Vector3 From, Vector3 To) GetPanArea()
    {
        const int edgeDivisor = 6; // a sixth on each side
        var border = mapData.GetDataLenght(); // start and end of x, then of y
        var from = new Vector3(border[0] * gridSize.X, 0, border[2] * gridSize.Y);
        var to = new Vector3(border[1] * gridSize.X, 0, border[3] * gridSize.Y);
        return (from + ((to - from) / edgeDivisor), to - ((to - from) / edgeDivisor));
    }

    private void ApplyRules(CameraRules rules)
    {
        _rules = rules;
        SceneController.Change(this, rules);
    }

    private void ClearTutorialAnchor()
    {
        getbuildingId = 0;
        buildingUIObj = null;
    }

    /// <summary>Moves the camera smoothly. All camera movements over the field must use this method, so that a new one ends the previous one.</summary>
    public Tween MoveCamera(Vector3 position, float seconds)
    {
        cameraInit?.Kill();
        _cameraRestsSince = Time.Now + seconds;
        return cameraInit = Transform.TweenPosition(position, seconds);
    }

    /// <summary>Whether the camera has rested long enough for the player to see everything, so that the game may move it again.</summary>
    public bool HasCameraRested()
    {
        const double restSeconds = 3.5;
        return Time.Now - _cameraRestsSince > restSeconds;
    }

    /// <summary>Stops the game's camera movement when the player touches the screen, unless touches can't move the camera now.</summary>
    private void StopCameraOnTouch()
    {
        if (Input.Touches is not [{ Phase: < TouchPhase.Ended }, ..])
        {
            return; // releasing a hero's card starts a camera movement, which must go on
        }
        _cameraRestsSince = Time.Now;
        if (_rules.operateCam)
        {
            cameraInit?.Kill();
        }
    }

    /// <summary>Returns the top of a player's core as it appears to the camera.</summary>
    private IEnumerable<Vector3> CoreTopsOf(ulong user)
    {
        const float extraHeight = 3; // the highest part stands behind the middle of the core, so it appears higher on the screen
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        return BuildingsOf(IslandOf(user)).Where(building => table.IsCenterBuilding(building.Building.tableID)).Select(static core =>
            core.Node.Position with { Y = extraHeight + core.Node.Owner.GetComponentsInChildren<MeshRenderer>().Max(static part => (float?)part.Bounds.Max.Y) ?? 0 });
    }

    /// <summary>Returns the point of the ground in the middle of the screen; null if the sky is visible there.</summary>
    private Vector3? GroundInMiddle()
    {
        var sight = mainCamera.ScreenToRay(Screen.Size / 2);
        return sight.Meets(_groundPlane, out var distance) ? sight.At(distance) : null;
    }

    private Entity IslandOf(ulong userId) => Sys_DataMgr.Get_HomeEntity(battleData?.playerDics.GetValueOrDefault(userId) ?? 0);

    /// <summary>Returns the point of a building or an arrow at which the tutorial points, after moving it to this position.</summary>
    private static Transform AnchorOf(Transform parent, Vector3 position)
    {
        var anchor = parent.Find(BuildingParts.Upper); // buildings have this point for their buttons; arrows get one here
        anchor = anchor == null ? new SceneObject(BuildingParts.Upper, new Transform(), parent).Transform : anchor;
        anchor.LocalPosition = position;
        return anchor;
    }
}
