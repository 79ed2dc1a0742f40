using System.Collections;
using R3;
using Vantor.Battle;

namespace Vantor.Game.Map;

/// <content>The part that updates the field according to the battle's messages.</content>
public sealed partial class MapFight
{
    private readonly List<IDisposable> Disposables = [];

    private void Listen()
    {
        StopListening();
        On<BattleMessageEnum.BattleLinkResult>(OnLinked);
        On<BattleMessageEnum.InitialReady>(OnReady);
        On<BattleMessageEnum.BattleStart>(_ => OnStart());
        On<BattleMessageEnum.RefreshMapData>(OnHomeMoved);
        On<BattleMessageEnum.OnEntityDead>(OnEntityDead);
        On<BattleMessageEnum.OnHeroCardOperate>(_landingMarks.OnHeroCard);
        On<BattleMessageEnum.HomeDefendRoundChanged>(message => ShowDefenseArrows(message.round));
        On<BattleMessageEnum.PlayerDefeated>(message =>
        {
            mapData.DelUserMark(message.userID);
            HideLinks(message.userID); // links show where islands touch
        });

        void On<T>(Action<T> handle) => Disposables.Add(MessageBroker.Default.Receive<T>().Subscribe(handle));
    }

    private void StopListening()
    {
        Disposables.ForEach(static subscription => subscription.Dispose());
        Disposables.Clear();
    }

    /// <summary>Prepares the sky and the camera when the players of the battle are known.</summary>
    private void OnLinked(BattleMessageEnum.BattleLinkResult message)
    {
        battleData = message.comp_Data;
        _buildings.SetUID(battleData?.ownerUID ?? 0);
        // If the player comes from the island or has searched for another opponent (GetLoading), the camera stays until the field is complete.
        if (battleData != null && !mapData.GetLoading() && !battleData.Kind.IsInsideScreen)
        {
            CameraInit();
            _buildings.SetCloudBG(mainCamera, mapData.MapObj[MapData.SurroundingsObject], skin: 1); // adapts the sky and the clouds to the usual ground
            BattleLook.ShowSky(mainCamera);
        }
    }

    /// <summary>Prepares the field for the player when it is complete, and shows it.</summary>
    private void OnReady(BattleMessageEnum.InitialReady message)
    {
        var kind = BattleKinds.Of(message.eCombatType);
        if (kind.IsInsideScreen || message.resp == 0 || battleData == null) // shown in a panel, or not loaded
        {
            return;
        }
        SkinObject!.SetActive(true);
        PrepareView(kind);

        // EndLoading or EndSearch ends what has hidden the field. Another screen can also have hidden it, such as in the Peak Arena: that closes by itself.
        var comesThroughClouds = mapData.GetNoHomeLoading(); // from another view, such as the world map
        if (comesThroughClouds)
        {
            StartRoutine(EndLoading());
            mapData.SetNoHomeLoading(false);
        }
        Post(SysMessageTypes.SMT_Battle_Open_Pnl_BattleUI, result: 0, data: 0); // shows the battle's controls
        CameraInit(); // coming from the world map, the camera looks in another direction
        var comesFromIslandOrSearch = mapData.GetLoading();
        if (comesFromIslandOrSearch)
        {
            EndSearch();
        }
        else
        {
            HomeSizeCamera(isSet: true); // shows the whole target
        }
        cameraInit?.Kill(); // stops the camera
        mapData.GetUserhome(PlayerSys.OwnId); // stores where the player's buildings stand
        mapData.SetEndBattle(false); // the battle is not over yet
    }

    /// <summary>Sets up the field and the camera for this kind of battle. The camera's rules can change again during the battle.</summary>
    private void PrepareView(BattleKind kind)
    {
        ApplyRules(new CameraRules
        {
            operateCam = !kind.IsAutomatic, // the player can move the camera
            isStadia = !kind.IsAutomatic, // the player can zoom
            PanArea = GetPanArea(),
            isArena = kind.IsAutomatic,
            ShowsMarks = true, // marks and grids are drawn over the picture
            HearsGround = true, // sounds are heard from the ground, not from the camera
            maxY = kind.HasRounds ? 160 : 100, // in rounds, enemies come from further away
        });
        if (kind.IsCentred)
        {
            ResetSkin(); // puts the ground below the attacked island
        }
        if (kind.HasSearchedOpponent)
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

    /// <summary>Hides the arrows, because the battle begins. In an arena, also moves the camera closer.</summary>
    private void OnStart()
    {
        HideBorder();
        mapData.GetUserhome(PlayerSys.OwnId); // stores where the player's buildings stand
        lockCamera(canMove: true, canZoom: !isArena);
        if (isArena)
        {
            CameraAnimator().IfThere(static animator => animator.SetTrigger("_arena_begin"));
            MoveCamera(_arenaClosePosition, 1.5f);
            SetCameraHeight(_arenaClosePosition.Y);
        }
        else
        {
            dir = dir == -1 ? (int)E_Direction.Left : dir; // the side from which the player attacks; -1 if none was chosen
            cameraInit?.Kill();
        }
        _phase = Phase.Fighting;
    }

    /// <summary>Ends the animations that have run since the player left the island or searched for another opponent.</summary>
    private void EndSearch()
    {
        SurroundingsAnimator().IfThere(static animator => animator.SetTrigger("_searchOver"));
        cameraMoveClass.LoadingOverUIAnimtor(); // opens the clouds
        if (!isSearch) // a search for another opponent doesn't move the camera
        {
            CameraAnimator().IfThere(static animator => animator.SetTrigger("_searchOver"));
        }
        HomeSizeCamera(isSet: true); // shows the whole target
        _phase = Phase.Waiting;
        ResetSkin();
        StartRoutine(FinishOpening());
    }

    /// <summary>Starts the animation of the surroundings while the battle is loaded.</summary>
    private IEnumerator BeginLoading()
    {
        yield return Wait.FixedStep;
        SetRootMotion(false); // the animation must not change the camera's position
        SurroundingsAnimator().IfThere(static animator =>
        {
            animator.SetBool("_isHome", false);
            animator.SetTrigger("_search");
        });
    }

    /// <summary>Opens the clouds that have closed over another view, and ends the animations that have run meanwhile.</summary>
    private IEnumerator EndLoading()
    {
        yield return Wait.FixedStep;
        SetRootMotion(false); // the animation must not change the camera's position
        if (SceneController.IsOpen(this))
        {
            cameraMoveClass.LoadingOverAnimtorSetBoss(bossPlot); // the camera moves differently for a boss
            cameraMoveClass.LoadingOverAnimtor(); // opens the clouds, and ends all animations
        }
        StartRoutine(FinishOpening());
    }

    /// <summary>Lets the player act when the clouds are open.</summary>
    private IEnumerator FinishOpening()
    {
        lockCamera(canMove: true, canZoom: true);
        Post(SysMessageTypes.SMT_Battle_Open_Pnl_BattleUI, result: 0, data: 0); // OnReady has posted this, too: the animation of the controls starts again
        yield return Wait.Seconds(0.8f); // the clouds open
        Post(SysMessageTypes.SMT_Battle_InitialReady);
        UIMgr.instance.SetBlocksRaycasts(true); // the interface accepts touches again
        yield return Wait.Seconds(0.5f); // the battle's controls appear
        if (SceneController.IsOpen(this))
        {
            PrepareDefense();
        }
    }

    /// <summary>Starts the camera's animation of the arena.</summary>
    private IEnumerator EnterArena()
    {
        yield return null;
        SetRootMotion(false); // the animation must not change the camera's position
        CameraAnimator().IfThere(static animator => animator.SetTrigger("_arena_in"));
        if (battleData?.eBattleStatus == 1)
        {
            OnStart(); // the player has returned to a running battle
        }
    }
}
