namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>
/// The state of an island in the line behind its team's captain. If the island falls too far behind, it jumps: it disappears, and appears again where the
/// island ahead is. While the map isn't shown, the island is always in its place.
/// </summary>
public sealed class FollowState(HomeLogic home) : UnitState(home)
{
    /// <summary>Seconds that an island needs to catch up with the island ahead.</summary>
    private const float smoothTime = 0.2f;

    /// <summary>The island jumps if the island ahead is more than this number of cells away.</summary>
    private const int FOLLOW_RANGE = 6;

    /// <summary>Duration of a jump in seconds.</summary>
    private const float t_costTime = 1.5f;

    /// <summary>How far the direction and the speed change towards their new values in each frame: 0 is not at all, 1 is at once.</summary>
    private const float _smoothing = 0.2f;

    /// <summary>Speed in scene units per second below which an island counts as standing still.</summary>
    private const float _standstillSpeed = 2;

    /// <summary>The heading that is assumed for the island ahead while it isn't loaded: towards the camera.</summary>
    private static readonly Vector3 _assumedHeading = new(0, 0, -1);

    /// <summary>Movement of the island in scene units per second, which changes smoothly from frame to frame.</summary>
    private Vector3 velocity;

    /// <summary>Whether the island is jumping, and therefore invisible.</summary>
    private bool isEnterTransfer;

    /// <summary>Seconds since the island began to jump.</summary>
    private float t_timer;

    public override EUnitState eState => EUnitState.Follow;

    public override void OnEnter()
    {
        base.OnEnter();
        isEnterTransfer = false;
        if (TeamController.singleton.GetSnakeCaptainId(home.data.id) == PlayerSys.OwnId)
        {
            home.layerLogic.AddToResidentRoleCache(EUnitType.Home, home.data.id); // keeps the player's followers loaded wherever the camera is
        }
    }

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        var forwardId = TeamController.singleton.GetSnakeTeamForwardId(home.data.id);
        if (forwardId == 0)
        {
            WorldMapSystem.LogWarning("User:{0} 没有队伍,却在跟随状态?", home.data.id); // "Follows without a team?"
            return;
        }
        var islandAhead = home.layerLogic.GetUnitLogic(EUnitType.Home, forwardId) as HomeLogic;
        var position = islandAhead?.data.worldPos ?? TeamController.singleton.GetTeamMemberPos(forwardId);
        if (position == default)
        {
            return; // the position of the island ahead isn't known yet
        }
        var heading = islandAhead?.moveState.currentDirection ?? _assumedHeading;
        if (!isEnterTransfer && !home.layerLogic.mapLogic.map.isEnter)
        {
            home.SetPosition(position - (heading * Sea.DistanceInLine)); // at once, because nobody sees the island
            home.moveState.currentDirection = heading;
            return;
        }
        if (isEnterTransfer || !InFollowRange(position))
        {
            UpdateTransferingForFollow(position, deltaTime);
            return;
        }
        UpdateFollowPos(position, heading, deltaTime);
    }

    public override void OnExit()
    {
        home.layerLogic.RemoveFromResidentRoleCache(EUnitType.Home, home.data.id);
        if (isEnterTransfer)
        {
            isEnterTransfer = false;
            home.Appear();
        }
        base.OnExit();
    }

    private bool InFollowRange(Vector3 position)
    {
        var offset = home.layerLogic.mapLogic.map.GetCellPosByClientWorldPos(position) - home.data.cellPos;
        return Math.Abs(offset.x) <= FOLLOW_RANGE && Math.Abs(offset.y) <= FOLLOW_RANGE;
    }

    /// <summary>Moves the island towards its place behind the island ahead, and turns it in the same direction.</summary>
    private void UpdateFollowPos(Vector3 aheadPosition, Vector3 aheadHeading, float deltaTime)
    {
        home.SetPosition(Approach.Smoothly(home.data.worldPos, aheadPosition - (aheadHeading * Sea.DistanceInLine), ref velocity, smoothTime, deltaTime));
        var move = home.moveState;
        var currentAngle = MathF.Atan2(move.currentDirection.X, move.currentDirection.Z);
        var wantedAngle = MathF.Atan2(aheadHeading.X, aheadHeading.Z);
        var (x, z) = MathF.SinCos(currentAngle + (MathF.IEEERemainder(wantedAngle - currentAngle, MathF.Tau) * _smoothing));
        move.currentDirection = new Vector3(x, 0, z);
        var speed = float.Lerp(move.currentVelocity, velocity.Length(), _smoothing);
        move.currentVelocity = speed < _standstillSpeed ? 0 : speed;
    }

    /// <summary>Begins a jump to the island ahead, or ends it when its time is over.</summary>
    private void UpdateTransferingForFollow(Vector3 aheadPosition, float deltaTime)
    {
        if (!isEnterTransfer)
        {
            isEnterTransfer = true;
            t_timer = 0;
            home.Vanish();
            return;
        }
        t_timer += deltaTime;
        if (t_timer > t_costTime)
        {
            isEnterTransfer = false;
            home.SetPosition(aheadPosition);
            home.Appear();
        }
    }
}
