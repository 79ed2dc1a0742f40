using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;
using Vantor.Sys.Hero;
using Vantor.UI.Battle;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;
using Vantor.UI.Role;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The formation screen before a battle of the showdown. The player places up to five heroes on the field.</summary>
public sealed partial class ArenaMatchPanel : UIBase_Panel
{
    /// <summary>Number of heroes who can take part.</summary>
    private const int BIND_COUNT = GlobalInfo.HeroNum;

    /// <summary>Seconds for choosing the formation.</summary>
    private const int readyTime = 570;

    private const int _openSound = 820;
    private const int _closeSound = 821;

    private readonly List<IDisposable> Disposables = [];

    /// <summary>The data of the battle; null if the battle ended before this screen opened.</summary>
    private Comp_DataMgr? compData;

    /// <summary>Whether the formation has been sent to the server, so that the player can't change it any more.</summary>
    private bool _isStarting;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.ArenaMatchPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel(false); // hides the main screen, but not the scene
        ResetCullingMask(); // shows the scene again, if another panel has hidden it
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        SoundController.singleton.PlaySound(_openSound, (SceneObject?)null);
        Controls.OnClick("Button_Exit", GoBack);
        Controls.OnClick("Button_Start", StartBattle);
        Controls.OnClick("Button_ClearBind", Clear);
        Controls.OnClick("Button_Race", static () => UIMgr.instance.OpenPanel<RaceRelationTip3>());
        compData = Sys_DataMgr.singleton.Get_DataMgr();
        if (compData == null)
        {
            return;
        }
        Disposables.Hear<BattleMessageEnum.SelectingChange>(OnSelectingChange);
        Disposables.Hear<BattleMessageEnum.SelectedRace>(choice => ShowRace(choice.raceID));
        Disposables.Hear<BattleMessageEnum.BattleStart>(_ => OnStart());
        Disposables.Hear<BattleMessageEnum.InitialOver>(OnLoaded);
        FindHeroes();
        CreateHeroBase();
        CreateLists();
        InitPlayerInfo();
        AfterInit(); // restores the formation of the last battle
        this.Hear(SysMessageTypes.SMT_ConfirmCloseMatchPanel, GoBack); // the back key
        this.Hear(SysMessageTypes.SMT_Battle_Prepare_Back, () => SetStarting(false)); // the server has refused to begin
        var time = Controls.Get("Text_Time").GetOrAddComponent<TimeTextCtrl>();
        time.ShowTime(readyTime, aType: TimeTextType.FullTime_Days, hideHour: true);
        time.TimeOverEvent += OnTimeOver;
    }

    public override void OnClosed()
    {
        RemoveHeroPlaceMarkers();
        Disposables.DisposeAll();
        base.OnClosed();
    }

    /// <summary>Shows the power of both teams.</summary>
    public void ShowTopCombat(string selfCombat, string otherCombat)
    {
        Controls.Get<Label>("Text_LCombat").Text = selfCombat == "" ? "0" : selfCombat;
        Controls.Get<Label>("Text_RCombat").Text = otherCombat;
    }

    private void InitPlayerInfo()
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        Controls.Get<Label>("Text_LName").Text = Label.Escape(player.Name);
        Controls.Get<Image>("Image_LHead").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.FaceId);
        // The icon beside each player shows the race bonus: what the team gets for heroes of the same race.
        var ownBonus = Controls.Get("Button_LIcon").GetOrAddComponent<HeroRaceRelationCtrl>();
        ownBonus.SetPlayeEffectStatus(flashes: false);
        ownBonus.ItemClickEvent += (_, _) => UIMgr.instance.OpenPanel<RaceRelationShipTip>().Show(ownBonus.GetRelationId(), ownBonus.GetBindCount(TeamRaces.StarRace));
        var otherLevel = compData!.TryGetRoleData(compData.targetUID)?.RaceLv ?? 0;
        var otherBonus = Controls.Get("Button_RIcon").GetOrAddComponent<HeroRaceRelationCtrl>();
        otherBonus.Show(TeamRaces.SameRaceBonus, otherLevel, isEnabled: true);
        otherBonus.ItemClickEvent += (_, _) => UIMgr.instance.OpenPanel<RaceRelationShipTip>().Show(otherLevel, starHeroes: 0);
        if (compData!.GetOpponent() is not { } opponent)
        {
            return;
        }
        Controls.Get<Label>("Text_RName").Text = compData!.GetName(opponent);
        Controls.Get<Image>("Image_RHead").Sprite = compData!.GetPortrait(opponent);
        Controls.Get<Label>("Text_RCombat").Text = UITools.GetInstance().ShowNumber((ulong)opponent.power);
    }

    /// <summary>Updates the race bonus, the power and the number of the player's heroes.</summary>
    private void ShowOwnPowerAndBonus()
    {
        const int heroesPlacedText = 320574;
        // arenaBinds contains the heroes that the player has placed.
        var heroes = arenaBinds.Values.Select(static bind => bind.heroInfo.configId);
        Controls.Get("Button_LIcon").GetOrAddComponent<HeroRaceRelationCtrl>().InitHeroList(heroes);
        Controls.Get<Label>("Text_LCombat").Text = UITools.GetInstance().ShowNumber((uint)HeroAttributeShow.GetPowerSum_Self(heroes));
        Controls.Get<Label>("txt_BindsCnt").Text = Text(heroesPlacedText, arenaBinds.Count.ToString());
        Controls.Get<Image>("Button_Start").SetGrey(arenaBinds.Count == 0 || _isStarting);
    }

    private void StartBattle()
    {
        const int placeOneFirstText = 320533;
        if (_isStarting)
        {
            return;
        }
        if (arenaBinds.Count == 0)
        {
            MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(placeOneFirstText), null, isSingle: true, showCloseBtn: false);
            return;
        }
        SetStarting(true);
        SoundController.singleton.PlaySound(_closeSound, (SceneObject?)null);
        BattleScheduler.singleton.Request_Arena_BattleStart(compData!.battleID, [.. arenaBinds.Values.Select(static bind => new BattleServerMsg.ST_HERO_BIND
        {
            HeroId = bind.heroInfo.armyId,
            ConfigerId = bind.heroInfo.configId,
            Level = bind.heroInfo.level,
            BaseId = bind.baseInfo.baseId,
            Star = bind.heroInfo.star,
            // The battle rules calculate with integers.
            PosX = (int)MathF.Floor(bind.baseInfo.position.X * GridMath.kFloatMultiple),
            PosY = (int)MathF.Floor(bind.baseInfo.position.Z * GridMath.kFloatMultiple),
        })]);
    }

    private void SetStarting(bool isStarting)
    {
        _isStarting = isStarting;
        Controls.Get<Image>("Button_Start").SetGrey(isStarting);
        foreach (var control in (string[])["Pnl_HeroCard", "Pnl_Field", "Button_ClearBind"])
        {
            Controls.Get(control).SetActive(!isStarting);
        }
    }

    /// <summary>Called when the battle begins. One of the player's challenges is used up only now.</summary>
    private void OnStart()
    {
        ArenaSys.GetInstance().SaveFormation(arenaBinds.Select(static bind => (bind.Key, bind.Value.heroInfo.armyId)));
        ArenaSys.GetInstance().UseFightTime();
        var (ownPower, otherPower) = (Controls.Get<Label>("Text_LCombat").Text, Controls.Get<Label>("Text_RCombat").Text);
        var raceBonusLevel = Controls.Get("Button_LIcon").GetOrAddComponent<HeroRaceRelationCtrl>().GetRelationId();
        Close(Immediately: true);
        var battle = UIMgr.instance.OpenPanel<BattleInfoPanel>();
        battle.SetTopCombat(ownPower, otherPower);
        battle.SetSelfHalaLv(raceBonusLevel);
        battle.SetBattleUiData(compData!);
    }

    /// <summary>Leaves the screen if the battle can't be loaded.</summary>
    private void OnLoaded(BattleMessageEnum.InitialOver result)
    {
        if (result.resp == 0)
        {
            Toast(SharedTexts.MatchFailed);
            LeaveBattle();
        }
    }

    private void OnTimeOver()
    {
        if (arenaBinds.Count > 0)
        {
            StartBattle();
        }
        else
        {
            LeaveBattle();
        }
    }

    /// <summary>Handles the exit button and the back key. If the player is dragging a hero, only cancels the drag.</summary>
    private void GoBack()
    {
        var isHeroDragged = (_dragged != null && _dragged.drag) || Scene.FindAll<ArenaHeroItem>().Any(static card => card._dragCard);
        if (isHeroDragged)
        {
            Input.Feed.CancelTouches();
        }
        else if (!_isStarting)
        {
            LeaveBattle();
        }
    }

    private void LeaveBattle()
    {
        SoundController.singleton.PlaySound(_closeSound, (SceneObject?)null);
        ArenaSys.GetInstance().IsClickMatch = false; // lets the player choose another opponent
        Close(Immediately: true);
        BattleScheduler.singleton.ForceCloseBattle();
        BattleScheduler.singleton.FinishBattle(onFinish: null); // without waiting for the server's answer, because another battle can begin now
        SceneController.singleton.LeaveBattle();
    }
}
