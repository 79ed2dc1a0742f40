using Vantor.Battle;
using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <content>The camera over the field, and where on the screen something of the field is seen.</content>
public sealed partial class MapFight
{
    /// <summary>Against this target the camera stands still.</summary>
    private const ulong _stillTarget = 1001001;

    private static readonly Plane _groundPlane = new(Vector3.UnitY, 0);
    private static readonly Vector3 _cameraPlace = new(80, 72, 80);

    /// <summary>Both sides of the arena are seen at once, and the crowd behind them.</summary>
    private static readonly Vector3 _arenaPlace = new(100.34f, 38.8f, 71.1f);
    private static readonly Vector3 _arenaGaze = new(32.4f, 0, 0);

    /// <summary>Nearer to those who fight there.</summary>
    private static readonly Vector3 _ringside = new(100.34f, 31, 87);

    /// <summary>What holds for the camera in this part of the fight.</summary>
    private CameraRules _rules = CameraRules.Still;

    /// <summary>The way on which the game leads the camera.</summary>
    private Tween? cameraInit;

    /// <summary>Since when nobody leads the camera, neither the game nor a finger.</summary>
    private double _restsSince;
    private int getbuildingId;
    private Transform? buildingUIObj;

    public void CameraInit()
    {
        if (isArena)
        {
            cameraMoveClass.setCameraPosition(_arenaPlace, _arenaGaze);
        }
        else
        {
            cameraMoveClass.setCameraPosition(_cameraPlace, new Vector3(45, 45, 0));
        }
    }

    /// <summary>The view below has gone, which led the camera until now. If the field stood already, the camera goes back to it.</summary>
    public void TakeCamera()
    {
        if (_rules.ShowsMarks)
        {
            CameraInit();
            HomeSizeCamera(true);
        }
    }

    /// <param name="canMove">Fingers move the camera.</param>
    /// <param name="canZoom">They change its height.</param>
    public void lockCamera(bool canMove, bool canZoom)
    {
        var isFree = battleData?.targetUID != _stillTarget;
        Follow(_rules with { operateCam = canMove && isFree, isStadia = canZoom && isFree });
    }

    /// <summary>The place from which the whole target is seen.</summary>
    /// <param name="isSet">The camera goes there at once.</param>
    public Vector3 HomeSizeCamera(bool isSet)
    {
        if (isArena)
        {
            return default;
        }
        var place = PlaceForTarget();
        if (isSet)
        {
            Transform.Position = place;
        }
        lockCamera(true, true);
        return place;
    }

    /// <summary>All of the target is seen, with the arrows around it and the roof of its castle clear of the title.</summary>
    private Vector3 PlaceForTarget()
    {
        const int lowest = 62;
        const int highest = 120;
        const float arrows = _arrowDistance + 4;
        var border = mapData.GetBorder(battleData!.targetUID);
        var low = new Vector3(border[0].X * gridSize.X, 0, border[1].Y * gridSize.Y);
        var high = new Vector3((border[2].X + SizeOf(border[2])) * gridSize.X, 0, (border[3].Y + SizeOf(border[3])) * gridSize.Y);
        return FieldFrame.Preparation.PlaceFor(mainCamera, (low + high) / 2, [
            low, high, low with { X = high.X }, low with { Z = high.Z },
            new(low.X - arrows, 0, _middle), new(high.X + arrows, 0, _middle), new(_middle, 0, low.Z - arrows), new(_middle, 0, high.Z + arrows),
            .. CastlesOf(battleData.targetUID),
        ], lowest, highest);
    }

    /// <summary>The camera goes back to where the whole target is seen.</summary>
    public void PanelBack() => Glide(HomeSizeCamera(false), 0.4f);

    /// <summary>Shows a building for the tutorial, by its kind.</summary>
    /// <param name="isOwn">In the player's own home, not in the target.</param>
    public void CameraToBuildingPosi(int buildingId, bool isOwn)
    {
        if (GroundInMiddle() is not { } seen)
        {
            lockCamera(false, false);
            Transform.Position = _cameraPlace;
            return;
        }
        if (Getbuilding(buildingId, isOwn) is var building && building != null)
        {
            lockCamera(false, false);
            Glide(Transform.Position + building.Position - seen, 0.3f).OnComplete(() => lockCamera(true, false));
        }
    }

    /// <summary>Tells the battle how high the camera is.</summary>
    public void SetCameraHeight(float height)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.OnCameraZoom { posY = height });
    }

    /// <summary>Where a cell is seen in the interface.</summary>
    public Vector2 GetArrowUIPos(Vector2 cell) => UIMgr.instance.GetUIPosition(new Vector3(cell.X * gridSize.X, 0, cell.Y * gridSize.Y));

    /// <summary>Where the tutorial points at a building of this kind, or at the arrow of this direction. Zero when it isn't there.</summary>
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
            var found = isArrow ? Scope().Transform.Find($"{id}/{id}") : Getbuilding(id, isOwn);
            getbuildingId = id;
            buildingUIObj = found == null ? null : AnchorOf(found, isArrow ? new Vector3(0, 0, 0.5f) : new Vector3(-5, 0, -5));
        }
        return buildingUIObj == null ? default : UIMgr.instance.GetUIPosition(buildingUIObj.Position);
    }

    /// <summary>The first building of a kind, or null.</summary>
    public Transform? Getbuilding(int buildingId, bool isOwn)
    {
        if (battleData == null)
        {
            return null;
        }
        var found = BuildingsOf(HomeOf(isOwn ? battleData.ownerUID : battleData.targetUID)).FirstOrDefault(building => building.Building.tableID == buildingId);
        return found.Node == null ? null : found.Node.Parent;
    }

    /// <summary>The tutorial says where the next hero lands.</summary>
    /// <param name="offset">1 and 2 on every axis stand for its own two points.</param>
    public void SetHeroDownPosi(Vector3 point, Vector3 offset)
    {
        (point, offset) = offset == Vector3.One ? (new Vector3(97.5f, 0, 141), default)
            : offset == new Vector3(2) ? (new Vector3(121.5f, 0, 111), default)
            : (point, offset);
        mapData.SetDownHeroPosi(point, offset, true);
    }

    /// <summary>The battle's input needs to know what the finger does while it holds a card.</summary>
    private void FollowCard()
    {
        var finger = UserInput.GetInstance();
        if (!finger.GetDownCard())
        {
            return;
        }
        if (finger.mouseDown() || finger.mouseHoldDown())
        {
            finger.PointOnField = Input.Touches[0].Position;
            finger.SetMouseUI(Pointers.HitFirst(finger.PointOnField) != null);
            finger.SetDownHero(true);
            cameraMoveClass.SetIsSelect(true);
        }
        if (finger.mouseUp())
        {
            finger.SetUpHero(true);
        }
    }

    /// <summary>What stands there, without its edge: who looks at a corner still sees more than water.</summary>
    private (Vector3 From, Vector3 To) FieldOfBases()
    {
        const int edge = 6;
        var border = mapData.GetDataLenght();
        var from = new Vector3(border[0] * gridSize.X, 0, border[2] * gridSize.Y);
        var to = new Vector3(border[1] * gridSize.X, 0, border[3] * gridSize.Y);
        return (from + ((to - from) / edge), to - ((to - from) / edge));
    }

    private void Follow(CameraRules rules)
    {
        _rules = rules;
        SceneController.Change(this, rules);
    }

    private void ForgetAnchor()
    {
        getbuildingId = 0;
        buildingUIObj = null;
    }

    /// <summary>Whoever leads the camera over the field does it here, so that only one does.</summary>
    public Tween Glide(Vector3 place, float seconds)
    {
        cameraInit?.Kill();
        _restsSince = Time.Now + seconds;
        return cameraInit = Transform.TweenPosition(place, seconds);
    }

    /// <summary>Whether the player has seen enough of where he has led the camera.</summary>
    public bool HasRested()
    {
        const double patience = 3.5;
        return Time.Now - _restsSince > patience;
    }

    /// <summary>A finger on the screen takes the camera, unless it is led.</summary>
    private void FollowFinger()
    {
        if (Input.Touches is not [{ Phase: < TouchPhase.Ended }, ..])
        {
            return; // who lets go of a portrait wants to be led
        }
        _restsSince = Time.Now;
        if (_rules.operateCam)
        {
            cameraInit?.Kill();
        }
    }

    /// <summary>The roofs of a player's castles.</summary>
    private IEnumerable<Vector3> CastlesOf(ulong user)
    {
        const float behind = 3; // a spire stands there, and is seen that much higher
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        return BuildingsOf(HomeOf(user)).Where(building => table.IsCenterBuilding(building.Building.tableID)).Select(static castle =>
            castle.Node.Position with { Y = behind + castle.Node.Owner.GetComponentsInChildren<MeshRenderer>().Max(static part => (float?)part.Bounds.Max.Y) ?? 0 });
    }

    private Vector3? GroundInMiddle()
    {
        var sight = mainCamera.ScreenToRay(Screen.Size / 2);
        return sight.Meets(_groundPlane, out var distance) ? sight.At(distance) : null;
    }

    private Entity HomeOf(ulong userId) => Sys_DataMgr.Get_HomeEntity(battleData?.playerDics.GetValueOrDefault(userId) ?? 0);

    private static Transform AnchorOf(Transform thing, Vector3 place)
    {
        var anchor = thing.Find(BuildingParts.Upper);
        anchor = anchor == null ? new SceneObject(BuildingParts.Upper, new Transform(), thing).Transform : anchor;
        anchor.LocalPosition = place;
        return anchor;
    }
}
