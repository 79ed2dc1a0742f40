using Vantor.Game.WorldMap;
using Vantor.Sys.Arena;
using Vantor.Sys.Guide;
using Vantor.Sys.Quest;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Dialogue;
using Vantor.UI.Mall;
using Vantor.UI.Shop;
using Vantor.UI.Team;
using Vantor.UI.Treasure;

namespace Vantor.UI.WorldMap;

/// <summary>The menu of NPCs on the map. Each NPC leads to one feature, or has something to say.</summary>
public sealed class Function_NPC : Function_Base
{
    /// <summary>The <see cref="NPCInfo.Type"/> of NPCs. The table also contains monsters, which have other types.</summary>
    public const int PersonType = 2;

    /// <summary>Id of the NPC who leads out of a team dungeon.</summary>
    private const int _exitNpcId = 923;

    /// <summary>If the showdown's season ends in at most this many seconds, the NPC shows a message instead of opening the showdown.</summary>
    private const int seasonLast25Min = 1500;

    /// <summary>Seconds after a search for opponents in which no new search can begin.</summary>
    private const float Match_CD = 10;

    /// <summary>Minimum seconds between two clicks on the button that starts a search for opponents.</summary>
    private const double _minClickInterval = 1;

    private readonly FunctionBtnStyle _btnEnter;
    private readonly FunctionBtnStyle _btnBuy;
    private readonly FunctionBtnStyle _btnMission;
    private readonly FunctionBtnStyle _btnView;
    private readonly FunctionBtnStyle _btnConversation;
    private readonly FunctionBtnStyle _btnCancel;
    private readonly FunctionBtnStyle _btnMatch;

    /// <summary>Whether to enter the feature as soon as the player's island arrives.</summary>
    private bool _isClickEnter;

    /// <summary>When the button for a search works again, in seconds of the game's time.</summary>
    private double _nextMatchClick;

    /// <summary>Seconds until a new search for opponents can begin; 0 if it can begin now.</summary>
    private float _matchCD;

    public Function_NPC()
    {
        _btnEnter = new(WorldBtnType.Enter, OnBtnEnterClick) { isGray = () => IsFeatureClosed };
        _btnBuy = new(WorldBtnType.Buy, OnBtnBuyClick);
        _btnMission = new(WorldBtnType.Mission, OnBtnMissionClick);
        _btnView = new(WorldBtnType.View, OnBtnViewClick) { isGray = () => IsFeatureClosed };
        _btnConversation = new(WorldBtnType.Conversation, OnBtnConversationClick);
        _btnCancel = new(WorldBtnType.Cancel, OnCancelBtnClick, Text(SharedTexts.StopSearching));
        _btnMatch = new(WorldBtnType.Match, OnMatchClick) { isGray = () => IsFeatureClosed };
    }

    private NPCInfo? Npc => SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId);

    /// <summary>Whether the NPC's feature isn't open to the player yet. The way out of a team dungeon is always open.</summary>
    private bool IsFeatureClosed => npcId != _exitNpcId && Npc is { Function: > 0 } npc && !PlayerSys.GetInstance().CheckFunctionOpened((FunctionOpenType)npc.Function);

    public override void Init()
    {
        _isClickEnter = false;
        if (Npc is { } npc)
        {
            showBtns.Add((FunctionOpenType)npc.Function switch
            {
                Feature.Expedition or Feature.Showdown or Feature.SkyArena or Feature.StrongholdBattle or
                    Feature.TeamDungeon or Feature.HomelandDefence => _btnEnter,
                Feature.Borderland => BorderlandSys.GetInstance().isMatching ? _btnCancel : _btnMatch,
                Feature.MonsterSiege => _btnView,
                Feature.TownShop => _btnBuy,
                Feature.GuildStronghold => _btnMission,
                _ => _btnConversation,
            });
        }
    }

    public override void Free() => SysTimer.GetInstance().RemoveOneSecondTimer(OnOneSecondTimer);

    public override void OnMoveArrived(EPathSource source)
    {
        if (source == EPathSource.ToNPC && _isClickEnter)
        {
            _isClickEnter = false;
            Enter();
        }
    }

    /// <summary>Starts the time in which no new search for opponents can begin.</summary>
    public void StartBorderlandCD()
    {
        _matchCD = Match_CD;
        SysTimer.GetInstance().AddOneSecondTimer(OnOneSecondTimer);
    }

    /// <summary>Returns the kind of NPC to which an id in the NPC table belongs.</summary>
    protected override EUnitType FindTypeAfterJump(int npcId) => SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId) is { Function: (int)Feature.MonsterSiege }
        ? EUnitType.SiegeNpc : EUnitType.NormalNpc;

    private void OnOneSecondTimer(float seconds)
    {
        _matchCD -= seconds;
        if (_matchCD <= 0)
        {
            _matchCD = 0;
            SysTimer.GetInstance().RemoveOneSecondTimer(OnOneSecondTimer);
        }
    }

    /// <summary>Enters the feature, or waits until the player's island arrives. The tap that opened the menu has already sent the island there.</summary>
    private void OnBtnEnterClick()
    {
        if (openSource == OpenSource.OtherUI || IsBeside()) // OtherUI: another screen has made the island jump to the NPC
        {
            Enter();
        }
        else
        {
            _isClickEnter = true;
        }
        ToDoCloseUI?.Invoke();
    }

    private void Enter()
    {
        if (npcId == _exitNpcId)
        {
            TeamMgr.instance?.ExitMultiDungeon();
            return;
        }
        if (Npc is not { } npc || !PlayerSys.GetInstance().CheckFunctionOrExplain((FunctionOpenType)npc.Function))
        {
            return;
        }
        if ((FunctionOpenType)npc.Function == Feature.Borderland)
        {
            SearchOpponents();
        }
        else if ((FunctionOpenType)npc.Function == Feature.Showdown && ArenaSys.GetInstance().GetArenaRemainTime() is <= seasonLast25Min and var left)
        {
            Toast(Text(SharedTexts.NoMoreMatches, UITools.GetInstance().FormateTime_With_Day(Math.Max(0, left), isHideHour: false)));
        }
        // A team dungeon can only be entered from the main map.
        else if ((FunctionOpenType)npc.Function != Feature.TeamDungeon || SceneController.CurView == E_ViewStatus.WORLD)
        {
            OpenFeature(npc);
        }
    }

    private void SearchOpponents()
    {
        const int leaveTeamFirstText = 310012;
        const int searchAgainInText = 310011;
        if (TeamController.singleton.HasTeam(PlayerSys.OwnId))
        {
            Toast(leaveTeamFirstText);
        }
        else if (_matchCD > 0)
        {
            Toast(Text(searchAgainInText, MathF.Round(_matchCD + 1) + GameStringMgr.GetInstance().GetTime_s()));
        }
        else
        {
            BorderlandSys.GetInstance().RequestPVPMatch(type: 1); // the only type there is
        }
    }

    private void OnMatchClick()
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.Borderland) && Time.Now >= _nextMatchClick)
        {
            _nextMatchClick = Time.Now + _minClickInterval;
            OnBtnEnterClick();
        }
    }

    private void OnCancelBtnClick()
    {
        if (BorderlandSys.GetInstance().isMatching)
        {
            BorderlandSys.GetInstance().RequestPVPMatchCancel();
        }
        ToDoCloseUI?.Invoke();
    }

    private void OnBtnBuyClick()
    {
        MallPanel.Open(MallPanel.Shops, MallPanel_Shop.Town);
        ToDoCloseUI?.Invoke();
    }

    private void OnBtnViewClick()
    {
        if (Npc is { } npc && PlayerSys.GetInstance().CheckFunctionOrExplain((FunctionOpenType)npc.Function))
        {
            OpenFeature(npc);
            ToDoCloseUI?.Invoke();
        }
    }

    private void OnBtnMissionClick()
    {
        Toast(SharedTexts.ComingSoon);
        ToDoCloseUI?.Invoke();
    }

    private void OnBtnConversationClick()
    {
        const int treasureHunterSubType = 50;
        const int guideSubType = 99;
        if (Npc is not { } npc)
        {
            return;
        }
        if (SceneController.CurView == E_ViewStatus.TEAM_DUNGEON)
        {
            MultiDungeonSys.GetInstance().RequestNpcInteraction(npcId, start: true);
        }
        else if (npc is { Type: PersonType, SubType: treasureHunterSubType })
        {
            if (!PlayerSys.GetInstance().CheckFunctionOrExplain((FunctionOpenType)npc.Function))
            {
                return;
            }
            UIMgr.instance.OpenPanel<TreasureQuestPanel>();
        }
        else if (QuestSys.GetInstance().GetDialogId(npcId) is > 0 and var conversation)
        {
            UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(conversation, OnDialogClose);
        }
        // While an NPC's own part of the tutorial is running, the NPC stays silent.
        else if (npc is { Type: PersonType, SubType: guideSubType } ? npc.GuideId != GuideSys.GetInstance().CurGuideId : npc.Dialogue != 0)
        {
            UIMgr.instance.OpenPanel<NpcDialoguePanel>().Init(npc.Dialogue, callback: null);
        }
        ToDoCloseUI?.Invoke();
    }

    private static void OnDialogClose(int conversation, bool isFinished)
    {
        if (isFinished)
        {
            QuestSys.GetInstance().RequestDialogue(conversation);
        }
    }

    /// <summary>Opens the NPC's feature through the main screen. The NPC for the Sky Arena opens the raids.</summary>
    private static void OpenFeature(NPCInfo npc) =>
        Post(SysMessageTypes.SMT_OpenFunction, (int)((FunctionOpenType)npc.Function is Feature.SkyArena ? Feature.Raids : (FunctionOpenType)npc.Function));
}
