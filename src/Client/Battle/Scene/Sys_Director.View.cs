using Vantor.Battle.Components;
using Vantor.Game.GameResources;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <content>
/// The part for the camera during a battle. It shows the point where the islands have collided, and the cores of both sides. The player can look around;
/// after a while, the camera returns.
/// </content>
public sealed partial class Sys_Director
{
    /// <summary>Name of the setting with the least camera height. Older versions also stored the player's chosen height under this name.</summary>
    private const string _defaultMinHeightName = "_CollideCamHeight";

    /// <summary>Name under which the device stores the height that the player has chosen.</summary>
    private const string _chosenHeightName = "CollideCamHeight";

    private const int _maxStoredHeight = 100;

    /// <summary>Least camera height, if neither the player nor the settings define one.</summary>
    private const int _defaultMinHeight = 80;

    /// <summary>Greatest camera height when the camera shows the cores without the buildings around them.</summary>
    private const float _maxHeight = 130;

    /// <summary>Greatest camera height when the camera shows only the cores, and attackers come from several sides.</summary>
    private const float _maxHeightForAllSides = 160;

    /// <summary>Seconds in which the camera returns after the player has looked around.</summary>
    private const float _returnSeconds = 0.8f;
    /// <summary>Seconds in which the camera moves to the enemy's core for the last attack, or back.</summary>
    private const float _lastAttackMoveSeconds = 2.4f;
    /// <summary>Seconds between two checks whether the last attack has begun.</summary>
    private const double _checkIntervalSeconds = 1;

    /// <summary>Points that must be visible; the first is the middle of the battle. Empty while the camera needn't follow the battle.</summary>
    private readonly List<Vector3> _visiblePoints = [];

    /// <summary>The part of the screen that the interface leaves free.</summary>
    private FreeScreenArea _freeArea;

    /// <summary>Positions of the buildings on the enemy's island, shown if there is room.</summary>
    private readonly List<Vector3> _enemyBuildings = [];
    /// <summary>Positions of the buildings on the player's island, the closest to the collision first.</summary>
    private readonly List<Vector3> _ownBuildings = [];

    /// <summary>Positions of the health bars above the enemy's heroes, without <see cref="BattleLook.ExtraHeroScale"/>. Shown if there is room.</summary>
    private readonly List<Vector3> _enemyBars = [];

    /// <summary>What the latest camera position for the battle shows: the visible points, and the buildings and health bars for which there was room.</summary>
    private readonly List<Vector3> _shownPoints = [];

    /// <summary>The window's width divided by its height, for which the camera was last moved.</summary>
    private float _aspect;

    /// <summary>When attackers come from several sides: the position of the latest attacking core on each side.</summary>
    private readonly Dictionary<E_Direction, Vector3> _latestCores = [];

    /// <summary>Positions of the cores of allies who attack the same island as the player, and of the damage numbers above them.</summary>
    private readonly List<Vector3> _allyCores = [];

    /// <summary>Whether the camera stays where the tutorial moves it. True in a player's first battles.</summary>
    private bool _isGuided;

    /// <summary>The camera height that the player has chosen in this battle; null for none.</summary>
    private float? _chosenHeight;

    /// <summary>Whether the last attack is in progress: the player has sent all heroes, and the enemy has none any more.</summary>
    private bool _isLastAttack;
    private double _nextCheckTime;

    /// <summary>The foot of the enemy's core, and the highest point of the damage numbers above the core.</summary>
    private readonly List<Vector3> _corePoints = [];

    /// <summary>The camera height when a battle begins: the player's last choice, or a default. If necessary, the camera goes higher.</summary>
    private int MinCameraHeight => StoredHeight ??
        (comp_Data?.SettingConfigs.GetValueOrDefault(_defaultMinHeightName) is { } config ? Utility.GetNumberValue(config) : _defaultMinHeight);

    /// <summary>The camera height that the player last chose in a battle; null for none.</summary>
    private static int? StoredHeight =>
        UserDataManager.GetInstance() is var store && store.GetInt(_chosenHeightName, store.GetInt(_defaultMinHeightName, 0)) is > 0 and var height
            ? Math.Min(height, _maxStoredHeight)
            : null;

    public void Run()
    {
        var camera = Camera.Main;
        if (_visiblePoints.Count == 0 || _isGuided || BattleScheduler.singleton.ECombatPhase != E_CombatPhase.IN_BATTLE || camera == null)
        {
            return;
        }
        if (_aspect != camera.Aspect)
        {
            _aspect = camera.Aspect;
            _chosenHeight = null; // the player has chosen it for another shape of the window
            MoveCamera(camera, _returnSeconds);
        }
        if (Time.Now > _nextCheckTime && _chosenHeight == null)
        {
            _nextCheckTime = Time.Now + _checkIntervalSeconds;
            if (_isLastAttack != IsLastAttack())
            {
                _isLastAttack = !_isLastAttack;
                MoveCamera(camera, _lastAttackMoveSeconds);
            }
        }
        if (MapFight.GetInstance().HasCameraRested() && !AreVisible(_isLastAttack ? _corePoints : _shownPoints, camera))
        {
            MoveCamera(camera, _returnSeconds);
        }
    }

    /// <summary>Keeps the height that the player has chosen, also for later battles.</summary>
    private void SaveCamHeight(float height)
    {
        if (BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE)
        {
            _chosenHeight = height;
        }
        if (comp_Data is { ePattern: E_Pattern.Battle, Kind.IsAutomatic: false })
        {
            UserDataManager.GetInstance().SetInt(_chosenHeightName, (int)height);
        }
    }

    private void MoveCamera(Camera camera, float seconds) =>
        MapFight.GetInstance().MoveCamera(_isLastAttack ? GetCoreCameraPosition(camera) : GetBattleCameraPosition(camera), seconds).SetEase(Ease.InOutSine);

    /// <summary>Leaves the camera at the fallen core, unless the battle continues for other players.</summary>
    private void StopFollowingBattle(BattleMessageEnum.PlayerDefeated message)
    {
        if (message.userID == comp_Data?.targetUID || comp_Data?.roleDatas.Count == 2)
        {
            _visiblePoints.Clear();
        }
    }

    private bool IsLastAttack()
    {
        if (comp_Data is not { Kind: { Process: E_ProcessType.PVE, HasRounds: false }, roleDatas.Count: 2 } || comp_Data.ownerUID == comp_Data.targetUID ||
            HomeOf(comp_Data.targetUID) is not { } enemy || Sys_DataMgr.Get_Entities(enemy.heroMarkIDs, E_Entity.eNull).Count > 0) // eNull: of any kind
        {
            return false;
        }
        var heroes = 0;
        foreach (var army in comp_Data.TryGetRoleData(comp_Data.ownerUID)!.Armies.Values)
        {
            if (army is { eEntity: E_Entity.Hero, UnitDatas: [var hero, ..] })
            {
                heroes++;
                if (!hero.used)
                {
                    return false; // the player can still send this hero
                }
            }
        }
        return heroes > 0;
    }

    /// <summary>Returns the closest camera position that shows the enemy's core and all heroes who attack it.</summary>
    private Vector3 GetCoreCameraPosition(Camera camera)
    {
        const float minHeight = 62;
        if (CoreOf(comp_Data!.targetUID) is not var (core, top))
        {
            return GetBattleCameraPosition(camera);
        }
        _corePoints.Clear();
        _corePoints.AddRange([core, core + new Vector3(0, top, 0)]);
        List<Vector3> points = [.. _corePoints];
        foreach (var hero in Sys_DataMgr.Get_Entities(HomeOf(comp_Data.ownerUID)?.heroMarkIDs ?? [], E_Entity.Hero))
        {
            if (hero.Get<Comp_ActorNode>() is { } actor)
            {
                points.Add(actor.actorTrans.Pos);
            }
        }
        return _freeArea.FindCameraPosition(camera, core, points, minHeight, _maxHeight);
    }

    private bool AreVisible(List<Vector3> points, Camera camera)
    {
        foreach (var point in points)
        {
            if (!_freeArea.IsVisible(camera, point))
            {
                return false;
            }
        }
        return true;
    }

    /// <summary>Moves the camera to the point where two islands are about to collide.</summary>
    private void HomeCollideCamMove(BattleMessageEnum.HomeCollideCamMove message)
    {
        if (comp_Data is not { Kind: { IsAutomatic: false, IsInsidePanel: false } kind })
        {
            return; // the camera is fixed in automatic battles, and in those that a panel shows
        }
        var involvesPlayersIsland = message.userID_A == comp_Data.ownerUID || message.userID_B == comp_Data.ownerUID;
        if (!involvesPlayersIsland && !kind.HasRounds && kind.Process != E_ProcessType.PVP)
        {
            ShowAlly(message);
            return;
        }
        SetVisiblePoints(message, hasSeveralSides: kind.HasRounds); // each round, enemies come from several sides
        var isFirstStage = kind.MustPlayerStay(); // the expedition's first stage is the only battle that players can't leave
        _isGuided = kind.IsGuided || isFirstStage;
        var movement = MapFight.GetInstance().MoveCamera(GetBattleCameraPosition(Camera.Main!), message.duration);
        if (comp_Data.tweenCurveLib?.GetCurve("Battle", "CamMove") is { } curve)
        {
            movement.SetEase(curve);
        }
    }

    /// <summary>Moves the camera so that it also shows the core of an ally whose island arrives now.</summary>
    private void ShowAlly(BattleMessageEnum.HomeCollideCamMove message)
    {
        if (_isGuided || CoreOf(message.userID_A) is not var (core, top))
        {
            return;
        }
        core += message.toPos - message.fromPos;
        Vector3[] points = [core, core + new Vector3(0, top, 0)];
        _allyCores.AddRange(points);
        if (_visiblePoints.Count > 0) // the player's island has already arrived
        {
            _visiblePoints.AddRange(points);
            _ownBuildings.Clear(); // with them, everything would be too small
            MoveCamera(Camera.Main!, message.duration);
        }
    }

    /// <summary>
    /// Returns the closest camera position that shows the point of collision and both cores. If there is room, it also shows the enemy's buildings, and as
    /// many of the player's as possible. If the player has chosen a height, the camera keeps it.
    /// </summary>
    private Vector3 GetBattleCameraPosition(Camera camera)
    {
        // How large heroes are drawn depends on the camera's height, which is only known after a first attempt.
        var firstPosition = FindBattleCameraPosition(camera, extraHeroScale: 1);
        return FindBattleCameraPosition(camera, BattleLook.ExtraHeroScale(firstPosition.Y));
    }

    private Vector3 FindBattleCameraPosition(Camera camera, float extraHeroScale)
    {
        const float tolerance = 1; // the search for a position raises the camera in steps of this size
        var minHeight = _chosenHeight ?? MinCameraHeight;
        var maxHeightForIslands = _chosenHeight + tolerance ?? MapFight.GreatestHeight;
        _shownPoints.Clear();
        _shownPoints.AddRange([.. _visiblePoints, .. _enemyBuildings, .. _enemyBars.Select(bar => bar with { Y = bar.Y * extraHeroScale }), .. _ownBuildings]);
        var minCount = _shownPoints.Count - _ownBuildings.Count;
        while (_shownPoints.Count >= minCount)
        {
            var position = _freeArea.FindCameraPosition(camera, _visiblePoints[0], _shownPoints, minHeight, maxHeightForIslands + tolerance);
            if (position.Y < maxHeightForIslands)
            {
                return position;
            }
            _shownPoints.RemoveAt(_shownPoints.Count - 1); // the building that is farthest from the collision
        }
        _shownPoints.Clear();
        _shownPoints.AddRange(_visiblePoints);
        var maxHeight = _chosenHeight ?? (comp_Data!.Kind.HasRounds || _allyCores.Count > 0 ? _maxHeightForAllSides : _maxHeight);
        return _freeArea.FindCameraPosition(camera, _visiblePoints[0], _visiblePoints, minHeight, maxHeight);
    }

    /// <summary>Sets the points that the camera shows: the point of collision and both cores, with the damage numbers above them.</summary>
    private void SetVisiblePoints(BattleMessageEnum.HomeCollideCamMove message, bool hasSeveralSides)
    {
        _chosenHeight = null;
        _aspect = Camera.Main!.Aspect;
        _freeArea = FreeScreenArea.DuringBattle(comp_Data!.TryGetRoleData(comp_Data.ownerUID)?.Armies.Values.Count(static army => army.eEntity == E_Entity.Hero) ?? 0);
        _visiblePoints.Clear();
        _enemyBuildings.Clear();
        _enemyBars.Clear();
        _ownBuildings.Clear();
        _visiblePoints.Add(message.collidePos);
        if (CoreOf(message.userID_A) is not var (attackingCore, attackingTop) || CoreOf(message.userID_B) is not var (defendingCore, defendingTop))
        {
            return;
        }
        // The way from the defending core to where the attacking one will be.
        var toAttacker = attackingCore + message.toPos - message.fromPos - defendingCore;
        var height = new Vector3(0, attackingTop, 0);
        _visiblePoints.AddRange([defendingCore, defendingCore + new Vector3(0, defendingTop, 0), defendingCore + toAttacker, defendingCore + toAttacker + height]);
        AddBuildings(message.userID_A, message.toPos - message.fromPos);
        AddBuildings(message.userID_B, movement: default);
        _ownBuildings.Sort((first, second) => Vector3.DistanceSquared(first, message.collidePos).CompareTo(Vector3.DistanceSquared(second, message.collidePos)));
        if (comp_Data.roleDatas.Count > 2 && !hasSeveralSides)
        {
            _visiblePoints.Add((2 * defendingCore) - message.collidePos); // allies may attack the island from the opposite side
        }
        if (_allyCores.Count > 0)
        {
            _visiblePoints.AddRange(_allyCores);
            _ownBuildings.Clear();
        }
        if (hasSeveralSides && comp_Data.TryGetRoleData(message.userID_A) is { } attacker)
        {
            _visiblePoints[0] = defendingCore; // instead of one of several points of collision
            AddAttackersOnAllSides(attacker.dir, defendingCore, toAttacker, height);
        }

        // Adds the positions that the buildings of a player's island will have after its movement.
        void AddBuildings(ulong user, Vector3 movement)
        {
            foreach (var building in HomeOf(user)?.buildingMarkIDs ?? [])
            {
                if (Sys_DataMgr.Get_Entity(building, E_Entity.Build).Get<Comp_ActorNode>() is { } actor)
                {
                    (user == comp_Data.ownerUID ? _ownBuildings : _enemyBuildings).Add(actor.actorTrans.Pos + movement);
                }
            }
            if (user != comp_Data.ownerUID)
            {
                AddHealthBars(user, movement, message.collidePos);
            }
        }
    }

    /// <summary>Adds the cores of all attackers to the visible points. For attackers who haven't arrived yet, the positions are estimated.</summary>
    /// <param name="arrivingSide">The side from which an attacker arrives now.</param>
    /// <param name="toAttacker">The way from the defending core to where this attacker's core stops.</param>
    /// <param name="height">The height up to which damage numbers rise above a core.</param>
    private void AddAttackersOnAllSides(E_Direction arrivingSide, Vector3 defendingCore, Vector3 toAttacker, Vector3 height)
    {
        _latestCores[arrivingSide] = defendingCore + toAttacker;
        foreach (var (side, home) in comp_Data!.homeDics)
        {
            if (side != E_Direction.Middle && home.playerID != 0)
            {
                var core = _latestCores.TryGetValue(side, out var known)
                    ? known
                    : defendingCore + Vector3.Transform(toAttacker, Rotations.FromEuler(0, AngleOf(side) - AngleOf(arrivingSide), 0));
                _visiblePoints.AddRange([core, core + height]);
            }
        }

        static float AngleOf(E_Direction side) => Utility.Get_RotAngleY_ByDir((short)side);
    }

    /// <summary>
    /// Adds the health bars of an enemy's heroes: at the buildings where the heroes will enter the field, and where the islands collide. A boss is so tall
    /// that the clock could cover its bar.
    /// </summary>
    private void AddHealthBars(ulong enemy, Vector3 movement, Vector3 collision)
    {
        var heroes = comp_Data!.TryGetRoleData(enemy)?.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero).ToList() ?? [];
        foreach (var building in Sys_DataMgr.Get_Entities(HomeOf(enemy)?.buildingMarkIDs ?? [], E_Entity.Build))
        {
            var army = building.Get<Comp_Subjection>()?.armyID;
            foreach (var hero in heroes.Where(hero => hero.BaseId == army))
            {
                var bar = ResourcesMgr.GetInstance().GetHeroAssetInfo(hero.configId)?.LoadTemplate().Transform.DeepFindChild(E_HangPoint.UI_StatusBar.GetName()!);
                if (bar != null && building.Get<Comp_ActorNode>() is { } actor)
                {
                    var height = bar.Position.Y * BattleLook.HeroSize;
                    _enemyBars.AddRange([(actor.actorTrans.Pos + movement) with { Y = height }, collision with { Y = height }]);
                }
            }
        }
    }

    private Comp_HomeNode? HomeOf(ulong userId) => Sys_DataMgr.Get_HomeEntity(Sys_DataMgr.Get_Battle_PlayerID(comp_Data!.battleID, userId)).Get<Comp_HomeNode>();

    /// <summary>Returns the position of a player's core, and the height up to which damage numbers rise above it; null if there is no core.</summary>
    private (Vector3 Position, float Top)? CoreOf(ulong userId)
    {
        const float aboveBar = 5; // room for the rising numbers
        var home = HomeOf(userId);
        var core = home == null ? default : Sys_DataMgr.Get_Entity(home.coreBuildinMarkID, E_Entity.Build);
        var bar = core.Get<Comp_HangPoint>()?.point_HpBar;
        return core.Get<Comp_ActorNode>() is { } actor
            ? (actor.actorTrans.Pos with { Y = 0 }, bar == null ? 0 : bar.Position.Y + aboveBar)
            : null;
    }
}
