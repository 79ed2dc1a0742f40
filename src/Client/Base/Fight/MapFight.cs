using Vantor.Battle.Components;
using Vantor.Game.Building;
using Vantor.Tools;

namespace Vantor.Game.Map;

/// <summary>The view of a battle, on the main camera. Keeps the grid of <see cref="MapData"/> up to date.</summary>
/// <remarks>
/// <see cref="MapInit"/> opens the view with an empty field. Messages then say when the players are known, when the field is complete, and when the battle
/// begins.
/// </remarks>
public sealed partial class MapFight : MapBase
{
    /// <summary>Position of the ground, so that the attacked island stands in its middle.</summary>
    private static readonly Vector3 _groundPosition = new(78, 0, 78);
    private static readonly Vector3 _surroundingsPosition = new(40, -108, 62);

    private readonly MapData mapData = MapData.GetInstance();
    private readonly BuildingController _buildings = BuildingController.GetInstance();

    /// <summary>The battle's data; null until the players are known.</summary>
    private Comp_DataMgr? battleData;

    /// <summary>The battle's id. Nothing reads it yet.</summary>
    private ulong battleID;

    private Camera mainCamera = null!;
    private CameraMove cameraMoveClass = null!;

    private Phase _phase;

    /// <summary>Whether the only target is a monster on ruins (<see cref="_bossBuilding"/>). The camera moves differently then.</summary>
    private bool bossPlot;

    private enum Phase
    {
        /// <summary>Before and after the battle, unless another phase applies.</summary>
        Waiting,

        /// <summary>The player can tap an arrow to choose the direction of the attack.</summary>
        Choosing,

        /// <summary>Another opponent is being searched for.</summary>
        Searching,
        Fighting,
    }

    /// <summary>Whether the battle has begun, so that the direction can't be chosen any more.</summary>
    private bool startBool => _phase == Phase.Fighting;

    /// <summary>Whether the player can tap an arrow to choose the direction of the attack.</summary>
    internal bool dirSelectScript => _phase == Phase.Choosing;

    /// <summary>Whether another opponent is being searched for.</summary>
    private bool isSearch => _phase == Phase.Searching;

    /// <summary>Whether the camera only moves sideways, along an arena.</summary>
    private bool isArena => _rules.isArena;

    public static MapFight GetInstance() => Camera.Main!.Owner.GetOrAddComponent<MapFight>();

    /// <summary>Opens the view with an empty field.</summary>
    /// <param name="MapID">Id of the surroundings of the field.</param>
    public void MapInit(ulong battleId, int MapID)
    {
        battleID = battleId;
        mapData.mapId = MapID;
        ForgetLastBattle();
        mainCamera = GetComponent<Camera>()!;
        cameraMoveClass = CameraMove.GetInstance();
        _rules = CameraRules.Still;
        if (SceneController.Live is MapView island)
        {
            island.UpdateIslandPicture();
        }
        SceneController.Open(this, _rules);
        ShowEmptyField(MapID);
        Listen();
        PrepareSurroundings();
        cameraMoveClass.AnimMsgClose(); // resets the flags that say whether the clouds have opened or closed
        cameraMoveClass.LoadingOverAnimtorSetBoss(isBoss: false); // the camera moves as usual
    }

    /// <summary>Closes the view after a battle.</summary>
    public void CloseMap()
    {
        if (!SceneController.IsOpen(this))
        {
            return;
        }
        _phase = Phase.Waiting;
        _landingMarks.Deselect();
        Disposables.DisposeAll();
        UnRegisterSysMessageCallback();
        cameraInit?.Kill(); // stops a movement of the camera
        DestroyArrows();
        ForgetWhereTutorialPoints();
        ReturnCamera();
        SceneController.Close(this);
        mapData.fightReturn = true; // the island creates its objects anew when it next opens
        mapData.SetEndBattle(true); // the battlefield is closed
        mapData.SetLoading(false);
        if (SceneController.CurView != E_ViewStatus.HOME && SkinObject != null)
        {
            SkinObject.SetActive(false);
        }
    }

    protected override void Created() => this.HearResize(RefitCamera);

    protected override void Destroyed() => Disposables.DisposeAll();

    protected override void Frame()
    {
        if (SceneController.Live != this)
        {
            return;
        }
        StopCameraOnTouch();
        ReportCardTouch();
        if (cameraMoveClass.GetsearchOver()) // the clouds have opened over the field
        {
            cameraMoveClass.AnimMsgClose();
            if (!isArena)
            {
                cameraMoveClass.SetRootMotion(true); // animations may change the camera's position again
            }
        }
        PickDirection();
    }

    private void ForgetLastBattle()
    {
        battleData = null;
        mapData.ClearDelBuildingData();
        mapData.SetdelUIStop(isCoreDestroyed: false);
        mapData.SetDownHeroPosi(default, default, isOn: false); // the tutorial doesn't choose where heroes land
        bossPlot = false;
        _phase = Phase.Waiting;
        (dir, _dirctionArray) = (-1, null); // no direction is chosen, and all are allowed
        _landingMarks.Deselect();
        _landingMarks.Clear();
        homeDic.Clear(); // the islands that have approached the attacked one
        userSkinDic.Clear(); // the look of their ground
        isSkin = true; // lets AdaptCloudsToIsland change the look of the clouds
    }

    /// <summary>Shows the field without buildings.</summary>
    private void ShowEmptyField(int surroundingsId)
    {
        SkinObject = IslandGround.Show(surroundingsId);
        if (SkinObject != null)
        {
            SkinObject.GetComponent<HomeLand>().IfThere(static land => land.Show(HomeLand.OpenSea));
        }
        IslandGround.ShowSky(mainCamera, isShown: true);
        var buildings = mapData.MapObj[MapData.BuildingsObject];
        buildings = buildings == null ? new SceneObject("MapPanel") : buildings;
        buildings.SetActive(true);
        mapData.MapObj[MapData.BuildingsObject] = buildings;
        mapData.GetResetFightGrid(); // removes all buildings from the grid
    }

    /// <summary>Prepares the ground and its surroundings, depending on how the player gets into the battle.</summary>
    private void PrepareSurroundings()
    {
        var comesFromIsland = mapData.GetLoading();
        var comesThroughClouds = mapData.GetNoHomeLoading();
        if (!comesFromIsland) // if the player comes from the island, EndSearch places the ground
        {
            PlaceGround();
        }
        if (comesThroughClouds)
        {
            StartRoutine(AnimateSurroundings());
        }
        if (VersionManager.IsIpad)
        {
            Surroundings().IfThere(static surroundings => surroundings.Find("Cloud_layer_Near").IfThere(static clouds => clouds.Owner.SetActive(false)));
        }
    }

    /// <summary>Ends the animations of the camera and of the surroundings, so that the next view can use the camera.</summary>
    private void ReturnCamera()
    {
        if (!MapView.GetInstance().GetScript()) // the player's island isn't open
        {
            Transform.EulerAngles = new Vector3(45, 0, 0); // as on the world map
        }
        cameraMoveClass.SetRootMotion(true);
        cameraMoveClass.CameraAnimator().IfThere(animator => animator.SetTrigger(isArena ? "_free" : "_back")); // "_back" moves the camera back to its place, "_free" puts it there at once
        if (!isArena)
        {
            CameraMove.SurroundingsAnimator().IfThere(static animator => animator.SetTrigger("_back"));
        }
        cameraMoveClass.LoadingOverAnimtorSetBoss(isBoss: false);
    }

    /// <summary>Tells <see cref="UserInput"/> where the finger is while a hero's card is selected, and when the finger is lifted.</summary>
    private void ReportCardTouch()
    {
        var input = UserInput.GetInstance();
        if (!input.GetDownCard() || Input.IsWheelTurning)
        {
            return;
        }
        if (input.mouseDown() || input.mouseHoldDown())
        {
            input.CardFingerPosition = Input.Touches[0].Position; // in screen points
            input.SetMouseUI(Pointers.HitFirst(input.CardFingerPosition) != null);
            input.SetDownHero(isDown: true);
            cameraMoveClass.SetIsSelect(isTap: true); // nothing reads this in battles yet
        }
        if (input.mouseUp())
        {
            input.SetUpHero(isUp: true);
        }
    }

    /// <summary>Returns the surroundings of the ground, or null.</summary>
    private Transform? Surroundings() => mapData.MapObj[MapData.SurroundingsObject] == null ? null : mapData.MapObj[MapData.SurroundingsObject]!.Transform;

    /// <summary>Puts the ground and its surroundings where a battle needs them.</summary>
    private void PlaceGround()
    {
        SkinObject!.Transform.Position = _groundPosition;
        Surroundings().IfThere(static surroundings => surroundings.LocalPosition = _surroundingsPosition);
    }
}
