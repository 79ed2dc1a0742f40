using System.Collections;
using Vantor.Battle;

namespace Vantor.Game.Map;

/// <content>
/// The part that follows the battle by its messages. They come in this order: BattleLinkResult when the players are known, InitialReady when everything is on
/// the field, BattleStart when the battle begins. If the player returns to a running battle, BattleStart comes before InitialReady.
/// </content>
public sealed partial class MapFight
{
    private readonly List<IDisposable> Disposables = [];

    private void Listen()
    {
        Disposables.DisposeAll();
        Disposables.Hear<BattleMessageEnum.BattleLinkResult>(OnPlayersKnown);
        Disposables.Hear<BattleMessageEnum.InitialReady>(OnReady);
        Disposables.Hear<BattleMessageEnum.BattleStart>(_ => OnStart());
        Disposables.Hear<BattleMessageEnum.RefreshMapData>(OnIslandApproaching);
        Disposables.Hear<BattleMessageEnum.OnEntityDead>(OnEntityDead);
        Disposables.Hear<BattleMessageEnum.OnHeroCardOperate>(_landingMarks.OnHeroCard);
        Disposables.Hear<BattleMessageEnum.HomeDefendRoundChanged>(message => ShowDefenseArrows(message.round));
        Disposables.Hear<BattleMessageEnum.PlayerDefeated>(message =>
        {
            mapData.DelUserMark(message.userID); // removes the player's buildings
            HideLinks(message.userID); // links show where islands touch
        });
    }

    /// <summary>Prepares the background and the camera when the players of the battle are known.</summary>
    private void OnPlayersKnown(BattleMessageEnum.BattleLinkResult message)
    {
        battleData = message.comp_Data;
        _buildings.SetUID(battleData?.ownerUID ?? 0);
        var comesFromIslandOrSearch = mapData.GetLoading(); // if so, the camera and the background change later, when the field is complete
        // A battle that a panel shows as a small picture leaves the main camera as it is.
        if (battleData != null && !comesFromIslandOrSearch && !battleData.Kind.IsInsidePanel)
        {
            CameraInit();
            _buildings.SetCloudBG(mainCamera, mapData.MapObj[MapData.SurroundingsObject], look: 1); // adapts the clouds to the usual ground
            BattleLook.SetBackground(mainCamera);
        }
    }

    /// <summary>Shows the field when everything is on it. Does nothing for a battle inside a screen.</summary>
    private void OnReady(BattleMessageEnum.InitialReady message)
    {
        var kind = BattleKinds.Of(message.eCombatType);
        var isLoaded = message.resp != 0 && battleData != null;
        if (!isLoaded || kind.IsInsidePanel)
        {
            return;
        }
        SkinObject!.SetActive(true);
        PrepareView(kind);
        ShowField();
        StopCamera();
        mapData.GetUserhome(PlayerSys.OwnId); // stores where the player's buildings stand, which nothing reads yet
        mapData.SetEndBattle(false); // the battle is not over yet
    }

    /// <summary>Sets up the field and the camera for this kind of battle.</summary>
    private void PrepareView(BattleKind kind)
    {
        ApplyRules(new CameraRules
        {
            operateCam = !kind.IsAutomatic, // the player can move the camera
            isStadia = !kind.IsAutomatic, // the player can zoom
            PanArea = GetPanArea(),
            isArena = kind.IsAutomatic,
            ShowsLiftedBuildings = true, // no building is lifted in a battle, but ResumeCamera takes true as a sign that the field is set up
            HearsGround = true,
            maxY = kind.HasRounds ? 160 : 100, // in rounds, enemies can come from several sides
        });
        if (kind.IsCentred)
        {
            PlaceGround();
        }
        if (kind.ServerProposesOpponent)
        {
            ArrowAdd(battleData!.targetUID); // points at the target
        }
        if (kind.IsAutomatic)
        {
            Surroundings().IfThere(static surroundings => surroundings.Owner.SetActive(false));
            StartRoutine(EnterArena());
            DelPlot(); // removes the ground under all entities
        }
    }

    /// <summary>Starts the camera's animation of the arena.</summary>
    private IEnumerator EnterArena()
    {
        yield return null;
        cameraMoveClass.SetRootMotion(false); // the animation must not change the camera's position
        cameraMoveClass.CameraAnimator().IfThere(static animator => animator.SetTrigger("_arena_in"));
        var isRunning = battleData?.eBattleStatus == 1;
        if (isRunning)
        {
            OnStart(); // the player has returned to a running battle
        }
    }

    /// <summary>Hides the arrows, because the battle begins. In an arena, also moves the camera closer.</summary>
    private void OnStart()
    {
        HideBorder(); // hides the arrows
        mapData.GetUserhome(PlayerSys.OwnId); // stores where the player's buildings stand, which nothing reads yet
        lockCamera(canMove: true, canZoom: !isArena);
        if (isArena)
        {
            cameraMoveClass.CameraAnimator().IfThere(static animator => animator.SetTrigger("_arena_begin"));
            var position = FitArena(_arenaClosePosition);
            MoveCamera(position, seconds: 1.5f);
            SetCameraHeight(position.Y); // tells the battle the new height
        }
        else
        {
            // dir is the side from which the player attacks.
            var hasChosenDirection = dir != -1;
            dir = hasChosenDirection ? dir : (int)E_Direction.Left;
            StopCamera(); // ends a camera movement from before the battle
        }
        _phase = Phase.Fighting;
    }
}
