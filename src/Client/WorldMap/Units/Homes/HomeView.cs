using Vantor.Controller.Sound;
using Vantor.Render;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>
/// The models of a player's island and its core. The quality settings limit how many islands are drawn, except those of the player's team and guild. The
/// islands nearest to the middle of the screen are drawn.
/// </summary>
public sealed partial class HomeView : UnitView
{
    /// <summary>Type of the island's looks in the table of looks.</summary>
    private const int _islandLookType = 1;

    /// <summary>Id of the core in the building table.</summary>
    private const int _coreId = 1;

    /// <summary>Degrees by which the island tilts forwards at high speed.</summary>
    private const float maxTiltAngle = 10;

    /// <summary>Speed, in scene units per second, that tilts the island by one degree.</summary>
    private const float _speedPerDegree = 10;

    /// <summary>
    /// Size of the collider by which the map detects that the island is in the area of the monster siege. Smaller than the island's model, so that
    /// it doesn't affect taps.
    /// </summary>
    private const float _bodySize = 50;

    /// <summary>Models of the island, from the lowest to the highest level of the core.</summary>
    private static readonly int[] PlayerIslandAssetIds = [1029, 1030, 1031];

    /// <summary>Models of the core, from its lowest to its highest level.</summary>
    private static readonly int[] PlayerBuildingAssetIds = [1032, 1033, 1034, 1035, 1036, 1037];

    /// <summary>The directions that the core can face: along the lines of the map's grid.</summary>
    private static readonly Vector3[] _headings = [new(0.5f, 0, -0.5f), new(0.5f, 0, 0.5f), new(-0.5f, 0, -0.5f), new(-0.5f, 0, 0.5f)];

    private static readonly Quaternion _islandRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, IslandTurn * MathF.PI / 180);

    private IslandSkinInfo? _look;
    private int skinId;

    /// <summary>Whether the island belongs to the player, a teammate or a member of the player's guild.</summary>
    private bool _isAlly;

    /// <summary>Direction of the core, which turns gradually towards its new heading.</summary>
    private Vector3 currentDirection = _headings[0];

    /// <summary>The direction, the tilt and <see cref="lockRotation"/> when the models were last turned.</summary>
    private (Vector3 Heading, float Tilt, bool IsLocked) _pose;

    /// <summary>Whether the island keeps its direction. Otherwise, it turns with the core.</summary>
    public bool lockRotation { get; set; } = true;

    /// <summary>Id of the effect that flies to the target when this island attacks; 0 for none.</summary>
    public int skinAttackEffectId => _look?.AttackSkin ?? 0;

    protected override int Layer => 16; // the layer of all players' islands

    private HomeLogic? Logic => layerView.logic.GetUnitLogic(EUnitType.Home, id) as HomeLogic;

    private bool IsOwn => id == PlayerSys.OwnId;

    private List<HomeView> DrawnStrangers => ((HomeLayerView)layerView).DrawnStrangers;

    /// <summary>Whether this island counts towards the limit of drawn islands. False for those that are always drawn, or not drawn now.</summary>
    private bool IsCounted => DrawnStrangers.Contains(this);

    /// <summary>Returns the models of the island and its core: the look's if it has any, otherwise those for the core's level.</summary>
    public static (int Island, int Building) GetModels(int coreLevel, IslandSkinInfo? look)
    {
        if (look is { IslandSkin: not 0 })
        {
            return (look.IslandSkin, look.BuildSkin);
        }
        var island = coreLevel switch { < 10 => 0, < 14 => 1, _ => 2 };
        var building = coreLevel switch { < 3 => 0, < 6 => 1, < 10 => 2, < 14 => 3, < 18 => 4, _ => 5 };
        return (PlayerIslandAssetIds[island], PlayerBuildingAssetIds[building]);
    }

    /// <summary>Returns the direction along the map's grid that is closest to a given one.</summary>
    public static Vector3 SnapToNearestDirection(Vector3 forward)
    {
        var nearest = _headings[0];
        var best = 0f;
        foreach (var heading in _headings)
        {
            if (Vector3.Dot(heading, forward) is var similarity && similarity > best)
            {
                nearest = heading;
                best = similarity;
            }
        }
        return nearest;
    }

    public override void Init(UnitData data)
    {
        base.Init(data);
        if (IsOwn)
        {
            var body = new SceneObject("Body", new Transform(), Transform) { Layer = Layer };
            body.AddComponent<BoxCollider>().Size = new Vector3(_bodySize); // also works while the island isn't drawn
            this.Hear<BuildingData?>(SysMessageTypes.SMT_Building_RefreshBuildingInfo, On_SMT_RefreshBuildingInfo);
        }
    }

    public override void SetupRenderObj(UnitData data)
    {
        var role = ((HomeData)data).role;
        skinId = role.skin;
        _look = SchemeMgr.singleton.GetSkinSysInfoMgr().GetIslandSkinInfo(_islandLookType, skinId);
        _isAlly = IsAlly(role);
        if (!_isAlly && !TryCountAsDrawn())
        {
            return;
        }
        var (island, building) = GetModels(IsOwn ? BuildingSys.GetInstance().CoreLevel : role.coreLevel, _look);
        CreateIslandGo(island);
        LoadModel(building, OnBuildingGoCreated);
        if (IsOwn)
        {
            StartGlow();
        }
        CreateHUD(HUDType.Player, data, HUD_UIType._3D);
        ShowFlag((HomeData)data);
    }

    public override void CleanRenderObj()
    {
        DrawnStrangers.Remove(this);
        StopEffects();
        base.CleanRenderObj();
    }

    public override void Refresh(UnitData data)
    {
        base.Refresh(data);
        var role = ((HomeData)data).role;
        if ((role.skin != skinId || IsAlly(role) != _isAlly) && visiable)
        {
            CleanRenderObj();
            SetupRenderObj(data);
        }
        ShowFlag((HomeData)data);
    }

    protected override void OnIslandGoCreated(SceneObject island)
    {
        base.OnIslandGoCreated(island);
        island.SetActive(Record is not { state: EUnitState.Transfer }); // an island that jumps to another place is invisible meanwhile
        PlaceBuilding();
    }

    protected override void Activated() => SysTimer.GetInstance().AddOneSecondTimer(OneSecondTimer);

    protected override void Deactivated() => SysTimer.GetInstance().RemoveOneSecondTimer(OneSecondTimer);

    /// <summary>Turns the core in the direction of travel or towards the opponent in a battle, and tilts it and the island.</summary>
    protected override void LateFrame()
    {
        if (Logic is not { } logic)
        {
            return;
        }
        var ahead = logic.data.state == EUnitState.Attack ? logic.attackState.FindTargetPosition() - Transform.Position : logic.moveState.currentDirection;
        currentDirection = Vector3.Lerp(currentDirection, SnapToNearestDirection(ahead), 0.1f); // a tenth of the way each frame
        ApplyPose(Math.Clamp(logic.moveState.currentVelocity / _speedPerDegree, 0, maxTiltAngle));
        UpdateTrail(logic.moveState.currentVelocity > 0);
        if (IsOwn)
        {
            SoundController.singleton.SetWwiseGameObjectWorldPosition(Transform.Position);
        }
    }

    /// <summary>Draws the island if the limit of drawn islands allows it now, and updates its shield and its effects.</summary>
    private void OneSecondTimer(float elapsed)
    {
        if (Logic is not { } logic)
        {
            return;
        }
        if (visiable && !IsCounted && GetViewGo(EViewGo.Island) == null && !IsAlly(logic.data.role))
        {
            SetupRenderObj(logic.data);
        }
        if (GetViewGo(EViewGo.Island) != null && logic.isInvincible)
        {
            CreateShield();
        }
        else
        {
            DestroyShield();
        }
        UpdateAllChains(); // moves the island's effects
    }

    private void On_SMT_RefreshBuildingInfo(BuildingData? building)
    {
        if (building is BuildingData { BuildingId: _coreId } && visiable && Record is { } record)
        {
            CleanRenderObj();
            SetupRenderObj(record);
        }
    }

    /// <summary>Shows the duel flag of a player who accepts duels. An island that isn't drawn has no flag.</summary>
    private void ShowFlag(HomeData home)
    {
        var acceptsDuels = home.role.isPVP && GetHUD(HUDType.Player) != null;
        if (acceptsDuels == (GetHUD(HUDType.PkFlag) != null))
        {
            return;
        }
        if (acceptsDuels)
        {
            CreateHUD(HUDType.PkFlag, home, HUD_UIType._3D);
        }
        else
        {
            DestroyHUD(HUDType.PkFlag);
        }
    }

    /// <summary>Whether the island belongs to the player, a teammate or a member of the player's guild.</summary>
    private bool IsAlly(RoleData role) =>
        IsOwn || TeamController.singleton.IsTeammateToSelf(id) ||
        (role.guild is { } guild && GuildSys.GetInstance() is { hasGuild: true, GuildData.GuildId: var ownGuildId } && ownGuildId == guild.gId);

    private static int GetViewMaxCount() => QualitySettingMgr.singleton.current.maxHomeCount;

    /// <summary>
    /// Counts the island as drawn. If that makes too many, removes those farthest from the middle of the screen. Returns false if this island is one of them.
    /// </summary>
    private bool TryCountAsDrawn()
    {
        var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        DrawnStrangers.Insert(0, this); // at the front: MaxBy takes the first of several at the same distance, so drawn islands stay
        while (DrawnStrangers.Count > GetViewMaxCount())
        {
            DrawnStrangers.MaxBy(island => Vector3.DistanceSquared(island.Transform.Position, middle))!.CleanRenderObj();
        }
        return IsCounted;
    }

    private void OnBuildingGoCreated(SceneObject building)
    {
        SetViewGo(EViewGo.Building, building);
        building.SetActive(false);
        if (!_isAlly)
        {
            PaintAsStranger(building); // with another roof colour
        }
        PlaceBuilding();
    }

    /// <summary>Puts the core on the island. Does nothing until both are loaded.</summary>
    private void PlaceBuilding()
    {
        var (island, building) = (GetViewGo(EViewGo.Island), GetViewGo(EViewGo.Building));
        if (island == null || building == null)
        {
            return;
        }
        var scale = building.Transform.LocalScale;
        AttachModel(EViewGo.Building, building, island.Transform);
        building.Transform.LocalPosition = default;
        building.Transform.LocalScale = scale;
        building.SetActive(true);
        _pose = default; // so that the new models are turned, too
    }

    /// <summary>Rotates and tilts the island and its core.</summary>
    private void ApplyPose(float tilt)
    {
        var island = GetViewGo(EViewGo.Island);
        var building = GetViewGo(EViewGo.Building);
        var isUnchanged = tilt == _pose.Tilt && lockRotation == _pose.IsLocked && Vector3.DistanceSquared(currentDirection, _pose.Heading) < 1e-6f;
        if (island == null || isUnchanged)
        {
            return;
        }
        _pose = (currentDirection, tilt, lockRotation);
        var direction = Vector3.Normalize(currentDirection);
        var tiltRotation = Quaternion.CreateFromAxisAngle(Vector3.Cross(Vector3.UnitY, direction), tilt * MathF.PI / 180);
        var headingRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(direction.X, direction.Z));
        island.Transform.LocalRotation = tiltRotation * (lockRotation ? _islandRotation : headingRotation);
        if (island.Transform.Find("Shore") is var shore && shore != null)
        {
            shore.Rotation = _islandRotation; // the water around the beach neither tilts nor turns
        }
        if (building != null)
        {
            building.Transform.Rotation = tiltRotation * headingRotation;
        }
    }
}
