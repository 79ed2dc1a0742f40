using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Guide;
using Vantor.UI.UIAnimation;
using static Vantor.Battle.BattleMessageEnum;

namespace Vantor.UI.Battle;

/// <summary>The panel over the field before a battle starts. It shows the opponent and what can be won.</summary>
public sealed partial class SelectOpponentPanel : UIBase_Panel
{
    /// <summary>Number of the skin's animation that plays when the panel appears.</summary>
    private const int _entranceAnimation = 16;

    private readonly List<IDisposable> Disposables = [];
    private readonly NestPanel _NestPanel = new();
    private Comp_DataMgr? comp_DataMgr;
    private TimeTextCtrl aTimeTextCtrl = null!;

    /// <summary>The panel for choosing the side from which to attack; null while it is closed.</summary>
    private SelectAttackDestPanel? _selectAttackDestPanel;

    /// <summary>Whether closing the panel also leaves the battle. False once the battle goes on without the panel.</summary>
    private bool _DoClose = true;

    /// <summary>Whether the time for starting the battle is over.</summary>
    private bool _isTooLate;

    /// <summary>Whether the start of the battle was refused.</summary>
    private bool _isRefused;

    /// <summary>Whether the battle was cancelled. The panel can always be closed then.</summary>
    private bool _isCancelled;

    private UIAnimationGroupCtrl Entrance => SkinObject.GetComponent<UIAnimationGroupCtrl>()!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.SelectOpponentPanel_prefab;

    public override void OnCreate()
    {
        NeedPanelBase = false; // the field isn't dimmed, and a click on it doesn't close the panel
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        aTimeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Battle", Button_BattleClick);
        Controls.OnClick("Button_Next", Button_BattleNextOpponet);
        this.Hear<Comp_DataMgr>(SysMessageTypes.SMT_Battle_Open_Pnl_SelectOpponent, SetBattleData);
        this.Hear(SysMessageTypes.SMT_Battle_Open_Pnl_BattleUI, PlayEntrance);
        this.Hear(SysMessageTypes.SMT_Battle_Prepare_Back, OnRefused);
        this.Hear<bool>(SysMessageTypes.SMT_Battle_Link, hasOpponent =>
        {
            if (!hasOpponent)
            {
                Cancel();
            }
        });
        Disposables.Hear<InitialReady>(_ => SkipStartButton());
        Disposables.Hear<Refresh_OptionalDirs>(_ =>
        {
            if (MapFight.GetInstance().dirSelectScript) // false once the player has tapped an arrow, even if the server hasn't answered yet
            {
                SelectDir(); // updates the arrows for the free sides
            }
        });
        Disposables.Hear<RefreshPlayerInfo>(_ => ShowOpponent());
        Disposables.Hear<TeammateExited>(static message => Toast(BattleInfoPanel.DescribePlayerLeaving(message.nickName)));
        Disposables.Hear<BattleStart>(ShowBattleInfo);
        Disposables.Hear<BattleException>(OnException);
        Disposables.Hear<InitialOver>(OnLoaded);
        Disposables.Hear<BattleEnd>(_ => CloseAfterBattleEnd());
    }

    /// <summary>Leaves the battle, unless it goes on without the panel. Returns false if the player can't leave now.</summary>
    public override bool OnCloseQuery()
    {
        if (!_DoClose)
        {
            return true;
        }
        var mustStay = BattleScheduler.singleton.IsStarting || (!_isRefused && comp_DataMgr is { Kind.CanLeaveBeforeStart: false });
        if (mustStay && !_isCancelled)
        {
            return false;
        }
        SkinObject.SetActive(false);
        var kind = comp_DataMgr?.Kind;
        var openPreviousScreen = kind?.LeftBeforeStart ?? (() => kind?.OpenPreviousScreen?.Invoke(0)); // 0: no arena points were won or lost
        CameraMove.GetInstance().LoadingBackFun(() =>
        {
            BattleScheduler.singleton.ForceCloseBattle();
            BattleScheduler.singleton.FinishBattle(onFinish: null); // without waiting for the server's answer, which arrives later
            SceneController.singleton.LeaveBattle();
            if (SceneController.CurView == E_ViewStatus.KING_EXPEDITION)
            {
                SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_KingExpedtion_CreateChallengeUI, 0, null);
            }
            openPreviousScreen();
        }, cameraAnim: false);
        return true;
    }

    public override void OnClosed()
    {
        Disposables.DisposeAll();
        base.OnClosed();
    }

    /// <summary>Shows a battle, or a new opponent after a search.</summary>
    public void SetBattleData(Comp_DataMgr battle)
    {
        comp_DataMgr = battle;
        var kind = battle.Kind;
        if (kind.HasRounds)
        {
            SkinObject.SetActive(false); // until PlayEntrance is called: the player first sees the island that they must defend
        }
        Controls.Get("GO_Top").SetActive(!kind.IsGuided && !GuideSys.FirstShow); // FirstShow: the opening story is being shown
        Controls.Get<Label>("Txt_Title").Text = Text(kind.Title);
        Controls.Get("GO_Loot").SetActive(kind.ServerProposesOpponent);
        Controls.Get("Btn_Close").SetActive(kind.CanLeaveBeforeStart);
        aTimeTextCtrl.ShowTime(kind.Type.PreparationTime(), aType: TimeTextType.FullTime_Days, hideHour: true);
        _isRefused = false;
        CloseSideChoice();
        ShowPlayer(battle);
        ShowOpponent();
    }

    private void ShowPlayer(Comp_DataMgr battle)
    {
        if (battle.TryGetRoleData(battle.ownerUID) is { } role)
        {
            var player = PlayerSys.GetInstance().GetPlayerData();
            var isLocalPlayer = role.userID == PlayerSys.OwnId; // false in a replay of a battle between others
            Controls.Get<Image>("Image_LPlayer").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(isLocalPlayer ? player.FaceId : role.faceName);
            // In battles that the client runs without the game server, role.nickName is only a number.
            Controls.Get<Label>("Text_LName").Text = Label.Escape(isLocalPlayer ? player.Name : role.nickName);
            Controls.Get<Label>("Text_LCombat").Text = UITools.GetInstance().ShowNumber((uint)role.powerReal);
        }
    }

    private void ShowOpponent()
    {
        if (comp_DataMgr?.GetOpponent() is not { } opponent)
        {
            return;
        }
        var player = PlayerSys.GetInstance();
        Controls.Get<Image>("Image_RPlayer").Sprite = comp_DataMgr.GetPortrait(opponent);
        Controls.Get<Label>("Text_RName").Text = comp_DataMgr.GetName(opponent);
        if (comp_DataMgr.Kind.IsNamedAfterOpponent)
        {
            Controls.Get<Label>("Txt_Title").Text = comp_DataMgr.GetName(opponent);
        }
        Controls.Get<Label>("Text_RCombat").Text = UITools.GetInstance().ShowNumber((uint)opponent.powerReal);
        Controls.Get("GO_RCombat").SetActive(opponent.powerReal > 0);
        Controls.Get<Label>("Text_GoldValue").Text = UITools.GetInstance().ShowNumber((uint)opponent.gold);
        Controls.Get<Label>("Text_CrystalValue").Text = UITools.GetInstance().ShowNumber((uint)opponent.crystal);
        var isGoldCapacityTooSmall = WarnIfFull("Text_GoldValue", ResourceType.RT_Gold, player.GetResource_Gold(), opponent.gold);
        var isCrystalCapacityTooSmall = WarnIfFull("Text_CrystalValue", ResourceType.RT_Crystal, player.GetResource_Crystal(), opponent.crystal);
        Controls.Get("Text_Tip").SetActive(isGoldCapacityTooSmall || isCrystalCapacityTooSmall);

        // Shows a warning beside the loot if the player's island has no room for all the loot.
        bool WarnIfFull(string lootLabel, ResourceType type, uint owned, long loot)
        {
            var isTooSmall = ResourceBuildingSys.GetInstance().GetResourceStore(type) < owned + loot;
            Controls.Get(lootLabel).Transform.Find("Image_Tip")!.Owner.SetActive(isTooSmall);
            return isTooSmall;
        }
    }

    private void PlayEntrance()
    {
        SkinObject.SetActive(true);
        if (Entrance.Played)
        {
            Entrance.PlayForwards(_entranceAnimation); // only has an effect after a search for another opponent
        }
        else
        {
            Entrance.Play(_entranceAnimation, AutoKill: false);
        }
    }

    /// <summary>Starts the battle or opens the choice of a side, in battles that need no click for this.</summary>
    private void SkipStartButton()
    {
        if (!_DoClose)
        {
            return; // the panel is already closing, because the player has returned to a running battle
        }
        if (comp_DataMgr is { Kind.AttackerSkipsStartButton: true, ePattern: E_Pattern.Battle } battle && battle.ownerUID != battle.targetUID) // not in a replay, and not if the player is being attacked
        {
            Button_BattleClick();
        }
    }

    /// <summary>Starts the battle, or lets the player choose a side first.</summary>
    private void Button_BattleClick()
    {
        const int startSound = 328;
        if (comp_DataMgr!.Kind.ChoosesSide)
        {
            _selectAttackDestPanel = _NestPanel.Open<SelectAttackDestPanel>(PanelId: 0, ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.SelectAttackDestPanel_prefab, Controls.Get("GO_Content").Transform)!;
            _selectAttackDestPanel.SetBattleData(comp_DataMgr);
            _selectAttackDestPanel.InitSelectedView(aTimeTextCtrl._Time);
            UpdateButtons();
            SelectDir();
            return;
        }
        Controls.Get("Button_Battle").SetActive(false);
        Controls.Get("Button_Next").SetActive(false); // the opponent can't be changed any more
        SoundController.singleton.PlaySound(startSound, (SceneObject?)null);
        BattleScheduler.singleton.Request_BattleStart(comp_DataMgr.battleID, (int)E_Direction.Left, angle: 0);
    }

    /// <summary>Shows an arrow on the field for each free side, if the player is choosing one.</summary>
    private void SelectDir()
    {
        if (_selectAttackDestPanel != null)
        {
            SelectAttackDestPanel.ShowBtns(IsFree(E_Direction.Left), IsFree(E_Direction.Up), IsFree(E_Direction.Right), IsFree(E_Direction.Down));
            MapFight.GetInstance().SelectTarget(); // lets the player tap an arrow
        }

        bool IsFree(E_Direction side) => (comp_DataMgr!.optionDir & (1 << (int)side)) != 0;
    }

    /// <summary>Closes the panel for choosing a side, for example because there is another opponent.</summary>
    private void CloseSideChoice()
    {
        if (_selectAttackDestPanel != null)
        {
            _NestPanel.Back();
            _selectAttackDestPanel = null;
            MapFight.GetInstance().BtnBack(); // removes the arrows
        }
        UpdateButtons();
    }

    /// <summary>Resets the panel after a refused start. The player can try again or leave.</summary>
    private void OnRefused()
    {
        _isRefused = true;
        Controls.Get("Btn_Close").SetActive(true);
        CloseSideChoice();
    }

    /// <summary>Shows the buttons and the clock for the present step: looking at the opponent, or choosing a side.</summary>
    private void UpdateButtons()
    {
        var kind = comp_DataMgr!.Kind;
        var sideChoiceOpensWithoutClick = kind is { AttackerSkipsStartButton: true, ChoosesSide: true };
        Controls.Get("Button_Battle").SetActive(_selectAttackDestPanel == null && (_isRefused || (kind.HasStartButton && !sideChoiceOpensWithoutClick)));
        Controls.Get("Button_Next").SetActive(kind.ServerProposesOpponent);
        Controls.Get("GO_Time").SetActive(_selectAttackDestPanel == null && !kind.HidesTime && kind.Type.PreparationTime() > 0); // the choice of a side has its own clock
    }

    /// <summary>Searches for another opponent.</summary>
    private void Button_BattleNextOpponet()
    {
        BattleScheduler.singleton.SetLoading();
        Entrance.Rewind(_entranceAnimation);
        SkinObject.SetActive(false);
        MapFight.GetInstance().SearchTarget();
    }

    /// <summary>Replaces this panel by the one for the running battle.</summary>
    private void ShowBattleInfo(BattleStart message)
    {
        if (message.battleId == comp_DataMgr?.battleID)
        {
            CloseWithoutLeaving();
            if (comp_DataMgr.Kind is { KeepsPanels: true, OpenPreviousScreen: not null })
            {
                UIMgr.instance.CloseAll(); // the other panels were only kept in case the battle didn't begin
            }
            UIMgr.instance.OpenPanel<BattleInfoPanel>().SetBattleUiData(comp_DataMgr);
        }
    }

    private void OnException(BattleException message)
    {
        if (message.eException == BattleEndType.Msg_Error_Battle_Player_Exit_Non_Start)
        {
            // The player hasn't joined the team's battle in time, and counts as having left.
            Toast(BattleInfoPanel.DescribePlayerLeaving(PlayerSys.GetInstance().GetPlayerData().Name));
            Cancel();
        }
        else if (message.eException == BattleEndType.Msg_Error_Battle_Prepare_Timeout)
        {
            ShowTooLate();
        }
    }

    private void ShowTooLate()
    {
        const int tooLateText = 150063;
        if (!_isTooLate)
        {
            _isTooLate = true;
            CloseSideChoice();
            MessagePanelMgr.GetInstance().ShowSingleConfirmPanel(Text(tooLateText), (_, _, _) =>
            {
                Cancel();
                if (comp_DataMgr!.Kind.ServerProposesOpponent)
                {
                    Post(SysMessageTypes.SMT_PlunderBattleEnd);
                }
            });
        }
    }

    /// <summary>
    /// Cancels the battle if loading has failed, usually because no other opponent was found. Does nothing if the panel is already closing, for example
    /// because the battle has ended without the player.
    /// </summary>
    private void OnLoaded(InitialOver result)
    {
        var hasFailed = result.resp == 0;
        if (hasFailed && _DoClose && !_isCancelled)
        {
            Toast(SharedTexts.MatchFailed);
            Cancel();
        }
    }

    /// <summary>Closes the panel and leaves the battle, which can't take place.</summary>
    private void Cancel()
    {
        if (!_isCancelled)
        {
            _isCancelled = true;
            Close();
        }
    }

    /// <summary>Informs the player that the battle has ended before they could take part, and returns to the former view.</summary>
    private void CloseAfterBattleEnd()
    {
        const int battleIsOverText = 330032;
        if (!_DoClose)
        {
            return; // the panel is already closing: the battle rules and the server both report the end
        }
        UIMgr.instance.SetBlocksRaycasts(true); // allows clicks, if they were blocked
        CloseWithoutLeaving();
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(battleIsOverText), static (_, _, _) =>
        {
            BattleScheduler.singleton.ForceCloseBattle();
            SceneController.singleton.LeaveBattle();
        }, isSingle: true, showCloseBtn: false);
    }

    /// <summary>Closes the panel without leaving the battle.</summary>
    private void CloseWithoutLeaving()
    {
        _DoClose = false;
        Close();
    }
}
