using Vantor.Battle;

namespace Vantor.Game.Map;

/// <content>
/// The part that moves the camera over the field. At first, the camera shows the whole target, which is the attacked island. Then the player moves
/// the camera by touches, and the game by <see cref="MoveCamera"/>. This component belongs to the camera's object, so its Transform is the camera's.
/// </content>
public sealed partial class MapFight
{
    /// <summary>Greatest camera height. If it is enough, the camera shows the whole target before the battle, and all buildings on both islands during it.</summary>
    public const int GreatestHeight = 280;

    /// <summary>User id of a target over which touches can't move the camera. The local servers have no such target.</summary>
    private const ulong _fixedCameraTarget = 1001001;

    /// <summary>The camera's first position over the field.</summary>
    private static readonly Vector3 _cameraPosition = new(80, 72, 80);

    /// <summary>Camera position from which both sides of the arena, and the crowd behind them, are visible.</summary>
    private static readonly Vector3 _arenaPosition = new(100.34f, 38.8f, 71.1f);
    private static readonly Vector3 _arenaAngles = new(32.4f, 0, 0);

    /// <summary>Camera position closer to the fighters in the arena.</summary>
    private static readonly Vector3 _arenaClosePosition = new(100.34f, 31, 87);

    /// <summary>Width of a window divided by its height, below which the camera is farther away from the arena.</summary>
    private const float _minArenaAspect = 1.6f;

    /// <summary>The camera's rules for the current part of the battle.</summary>
    private CameraRules _rules = CameraRules.Still;

    /// <summary>The latest movement that <see cref="MoveCamera"/> has started; null if there was none.</summary>
    private Tween? cameraInit;

    /// <summary>Game time from which the camera counts as resting: the last touch, or the end of the game's last camera movement.</summary>
    private double _cameraRestsSince;

    /// <summary>Whether the player is still tapping an arrow: the finger is on the screen, or a second tap may follow.</summary>
    private bool _isArrowTouched;

    /// <summary>Begins with a tap on an arrow. While it lasts, a second tap counts as a part of the first one.</summary>
    private ClickPause _doubleTapPause;

    /// <summary>Whether the field is set up. Until then, <see cref="CameraRules.Still"/> applies, in which ShowsLiftedBuildings is false.</summary>
    private bool IsFieldReady => _rules.ShowsLiftedBuildings;

    /// <summary>Puts the camera in its first position over the field or the arena.</summary>
    public void CameraInit()
    {
        if (isArena)
        {
            cameraMoveClass.setCameraPosition(FitArena(_arenaPosition), _arenaAngles);
        }
        else
        {
            cameraMoveClass.setCameraPosition(_cameraPosition, new Vector3(45, 45, 0));
        }
    }

    /// <summary>Returns a camera position over the arena, moved back in narrow windows, so that all places for heroes stay visible.</summary>
    private static Vector3 FitArena(Vector3 position)
    {
        var groundDistance = position.Y / MathF.Tan(float.DegreesToRadians(_arenaAngles.X)); // to the point at which the camera looks
        return position + (new Vector3(0, position.Y, -groundDistance) * (Screen.GetDistanceFactor(_minArenaAspect) - 1));
    }

    /// <summary>
    /// Adapts the camera's distance from the arena, or from the target before a battle, to the window's new size. During battles on islands,
    /// <see cref="Sys_Director"/> does this.
    /// </summary>
    private void RefitCamera()
    {
        if (SceneController.Live != this)
        {
            return;
        }
        if (isArena)
        {
            StopCamera();
            Transform.Position = FitArena(startBool ? _arenaClosePosition : _arenaPosition) with { X = Transform.Position.X }; // the player may have moved the camera sideways
        }
        else if (IsFieldReady && !startBool && !isSearch)
        {
            StopCamera();
            Transform.Position = GetTargetCameraPosition();
            AllowHeight(Transform.Position.Y);
        }
    }

    /// <summary>
    /// Returns the camera position from which the whole target is visible, and lets touches move the camera. In an arena, does nothing and returns zero.
    /// </summary>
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
        AllowHeight(position.Y);
        lockCamera(canMove: true, canZoom: true);
        return position;
    }

    /// <summary>
    /// Returns the camera position that shows the whole target and the arrows around it. The top of the core stays below the panel at the upper edge of
    /// the screen.
    /// </summary>
    private Vector3 GetTargetCameraPosition()
    {
        const int minHeight = 62;
        const float arrowSpace = _arrowDistance + 4; // the distance of an arrow, and room for the arrow itself
        var border = mapData.GetBorder(battleData!.targetUID);
        var (left, bottom, right, top) = (border[0], border[1], border[2], border[3]); // the first cells of the outermost buildings
        var low = new Vector3(left.X * gridSize.X, 0, bottom.Y * gridSize.Y);
        var high = new Vector3((right.X + SizeOf(right)) * gridSize.X, 0, (top.Y + SizeOf(top)) * gridSize.Y);
        Vector3[] corners = [low, high, low with { X = high.X }, low with { Z = high.Z }];
        Vector3[] arrows =
        [
            new(low.X - arrowSpace, 0, _islandMiddle), new(high.X + arrowSpace, 0, _islandMiddle),
            new(_islandMiddle, 0, low.Z - arrowSpace), new(_islandMiddle, 0, high.Z + arrowSpace),
        ];
        return FreeScreenArea.BeforeBattle.FindCameraPosition(mainCamera, (low + high) / 2, [.. corners, .. arrows, .. CoreTopsOf(battleData.targetUID)], minHeight, GreatestHeight);
    }

    /// <summary>Moves the camera back over the field, after another view has used it. Does nothing before the field is set up.</summary>
    public void ResumeCamera()
    {
        if (IsFieldReady)
        {
            CameraInit();
            HomeSizeCamera(isSet: true);
        }
    }

    /// <summary>Moves the camera smoothly. All camera movements over the field must use this method, so that a new one ends the previous one.</summary>
    public Tween MoveCamera(Vector3 position, float seconds)
    {
        StopCamera();
        AllowHeight(position.Y);
        _cameraRestsSince = Time.Now + seconds;
        return cameraInit = Transform.TweenPosition(position, seconds);
    }

    /// <summary>Whether the camera has rested long enough for the player to see everything, so that the game may move it again.</summary>
    public bool HasCameraRested()
    {
        const double restSeconds = 3.5;
        return Time.Now - _cameraRestsSince > restSeconds;
    }

    /// <summary>
    /// Stops the game's camera movement when the player touches the screen. The tap on an arrow doesn't stop the camera: the battle can begin, and move
    /// the camera, before the finger is lifted.
    /// </summary>
    private void StopCameraOnTouch()
    {
        // A lifted finger doesn't count: dropping a hero's card starts a camera movement, which must go on.
        var isTouched = Input.Touches is [{ Phase: < TouchPhase.Ended }, ..];
        _isArrowTouched &= isTouched || !_doubleTapPause.IsOver;
        if (!isTouched || _isArrowTouched)
        {
            return;
        }
        _cameraRestsSince = Time.Now;
        if (_rules.operateCam && battleData?.Kind.IsGuided != true) // the tutorial points at places that are only in view after the movement
        {
            StopCamera();
        }
    }

    /// <summary>Stops the camera if the game is moving it.</summary>
    private void StopCamera() => cameraInit?.Kill();

    /// <summary>Lets the player zoom out to a height to which the game moves the camera, so that the player can return there after zooming in.</summary>
    private void AllowHeight(float height)
    {
        // A zoom can end slightly above the limit. If the game then moves the camera at this height, the limit rises. Without a greatest limit, this could
        // happen again and again.
        var limit = Math.Min((int)height, GreatestHeight);
        if (limit > _rules.maxY)
        {
            ApplyRules(_rules with { maxY = limit });
        }
    }

    /// <summary>Sets whether touches can move and zoom the camera. Despite the method's name, true frees the camera.</summary>
    /// <param name="canMove">Whether touches move the camera.</param>
    /// <param name="canZoom">Whether touches change the camera's height.</param>
    public void lockCamera(bool canMove, bool canZoom)
    {
        var isFree = battleData?.targetUID != _fixedCameraTarget;
        ApplyRules(_rules with { operateCam = canMove && isFree, isStadia = canZoom && isFree });
    }

    private void ApplyRules(CameraRules rules)
    {
        _rules = rules;
        SceneController.Change(this, rules);
    }

    /// <summary>Tells the battle the camera's new height. Despite its name, the method doesn't move the camera.</summary>
    public void SetCameraHeight(float height) => MessageBroker.Default.Publish(new BattleMessageEnum.OnCameraZoom { posY = height });

    /// <summary>Returns the area of all buildings without its outer part, so that the camera never shows mostly water.</summary>
    private (Vector3 From, Vector3 To) GetPanArea()
    {
        const int edgeDivisor = 6; // leaves out a sixth on each side
        var border = mapData.GetDataLenght(); // start and end of x, then of y
        var from = new Vector3(border[0] * gridSize.X, 0, border[2] * gridSize.Y);
        var to = new Vector3(border[1] * gridSize.X, 0, border[3] * gridSize.Y);
        var edge = (to - from) / edgeDivisor;
        return (from + edge, to - edge);
    }

    /// <summary>Returns the highest point of a player's core; none if the core is destroyed.</summary>
    private IEnumerable<Vector3> CoreTopsOf(ulong user)
    {
        const float extraHeight = 3; // the highest part stands behind the middle of the core, so it appears higher on the screen
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        return BuildingsOf(IslandOf(user)).Where(building => table.IsCenterBuilding(building.Building.tableID)).Select(static core =>
            core.Node.Position with { Y = extraHeight + core.Node.Owner.GetComponentsInChildren<MeshRenderer>().Max(static part => (float?)part.Bounds.Max.Y) ?? 0 });
    }

    private Entity IslandOf(ulong userId) => Sys_DataMgr.Get_HomeEntity(battleData?.playerDics.GetValueOrDefault(userId) ?? 0);
}
