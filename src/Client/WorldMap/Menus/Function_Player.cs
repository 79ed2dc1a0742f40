using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.ChatFriend;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.WorldMap;

/// <summary>The menu of players' islands. On their own island, players can send stickers, and raise the duel flag to accept duels.</summary>
public sealed class Function_Player : Function_Base
{
    private const int _duelText = 306101;
    private const int _attackText = 6995;

    /// <summary>Seconds from raising the duel flag until the player can raise it again.</summary>
    private const float PkOpen_CD = 60;

    /// <summary>Seconds between two checks whether a moving island is close enough to be attacked.</summary>
    private const float _checkInterval = 1;

    private readonly FunctionBtnStyle _btnExpression;
    private readonly FunctionBtnStyle _btnView;
    private readonly FunctionBtnStyle _btnConversation;
    private readonly FunctionBtnStyle _btnAttack;
    private readonly FunctionBtnStyle _btnCancelAttack;
    private readonly FunctionBtnStyle _btnOpenPK;
    private readonly FunctionBtnStyle _btnCancelPK;

    /// <summary>Seconds until the player can raise the duel flag again; 0 if the player can do it now.</summary>
    private float _curPkCD;

    /// <summary>Whether the player's island is following another one to attack it.</summary>
    private bool _isFollowAttack;

    /// <summary>Seconds since the last check of the followed island.</summary>
    private float _timer;

    public Function_Player()
    {
        const int acceptDuelsText = 306103;
        _btnExpression = new(WorldBtnType.Expression, OnBtnExpressionClick);
        _btnView = new(WorldBtnType.View, OnBtnViewClick);
        _btnConversation = new(WorldBtnType.Conversation, OnBtnConversationClick);
        _btnAttack = new(WorldBtnType.Attack, OnBtnAttackClick);
        _btnCancelAttack = new(WorldBtnType.Cancel, OnBtnCancelAttackClick, Text(SharedTexts.CallOff));
        _btnOpenPK = new(WorldBtnType.PK, OnBtnOpenPKClick, Text(acceptDuelsText)) { isGray = () => !canOpenPK };
        _btnCancelPK = new(WorldBtnType.Cancel, OnBtnCancelPKClick, Text(SharedTexts.RefuseDuels));
    }

    /// <summary>Whether to announce in the chat that the player's duel flag is up.</summary>
    public bool isSendPvpInChat { get; private set; }

    /// <summary>Whether the player can raise the duel flag now.</summary>
    public bool canOpenPK => WorldMapSystem.Instance.currentMap is MainMap && !TeamController.singleton.HasTeam(PlayerSys.OwnId) && _curPkCD <= 0;

    private HomeData? Target => unitLogic?.data as HomeData;

    public override void Init()
    {
        _isFollowAttack = false;
        if (unitId == PlayerSys.OwnId)
        {
            showBtns.Add(WorldUIUtil.singleton.IsPVP(PlayerSys.OwnId, showTips: false) ? _btnCancelPK : _btnOpenPK);
            showBtns.Add(_btnExpression);
            return;
        }
        var isBorderland = SceneController.CurView == E_ViewStatus.BORDERLAND;
        if (!isBorderland)
        {
            showBtns.Add(_btnView);
        }
        showBtns.Add(_btnConversation);
        if (isBorderland || Target is { role.isPVP: true })
        {
            _btnAttack.name = Text(isBorderland ? _attackText : _duelText);
            showBtns.Add(_btnAttack);
        }
    }

    public override void Free() => SysTimer.GetInstance().RemoveOneSecondTimer(OnOneSecondTimer);

    /// <summary>Checks once a second whether the followed island can be attacked, and adjusts the course of the player's island.</summary>
    public override void Update(bool isOutOfScreen)
    {
        if (!_isFollowAttack)
        {
            return;
        }
        if (isOutOfScreen || WorldMapSystem.Instance.GetUnitLogic(unitType, unitId) == null)
        {
            Toast(SharedTexts.TargetIsGone);
            _isFollowAttack = false;
            return;
        }
        _timer += Time.Delta;
        if (_timer < _checkInterval)
        {
            return;
        }
        _timer = 0;
        if (IsInAttackRange(unitId))
        {
            RequestAttackPlayer(unitId);
            return;
        }
        Approach(unitId);
    }

    public override void OnMoveArrived(EPathSource source)
    {
        // ToHome: the way led to the island of another player.
        if (source == EPathSource.ToHome && _isFollowAttack && !IsInAttackRange(unitId))
        {
            Approach(unitId);
        }
    }

    /// <summary>Attacks another player's island, or sails to it first. Returns whether the player's own island is on its way.</summary>
    public bool AttackPlayer(ulong id)
    {
        if (AttackChecks.ExplainIfBusy() || DistanceTo(id) is not { } distance)
        {
            return false;
        }
        if (distance <= GlobalInfo.AttackRange)
        {
            RequestAttackPlayer(id);
            return false;
        }
        return _isFollowAttack = Approach(id);
    }

    /// <summary>Closes the menu and attacks another player's island. If that player is fighting, shows a message instead.</summary>
    public void RequestAttackPlayer(ulong id)
    {
        ToDoCloseUI?.Invoke();
        _isFollowAttack = false;
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, id) is HomeData { IsBattleState: true })
        {
            Toast(SharedTexts.TargetIsBusy);
            return;
        }
        MainMapSys.GetInstance().RequestAttackPlayer(id);
    }

    /// <summary>Whether a followed island can be attacked. The island must be one cell closer than usual, since it may be moving.</summary>
    public static bool IsInAttackRange(ulong id) => DistanceTo(id) <= GlobalInfo.AttackRange - 1;

    /// <summary>Starts the waiting time until the player can raise the duel flag again.</summary>
    public void StartPkCD()
    {
        _curPkCD = PkOpen_CD;
        SysTimer.GetInstance().AddOneSecondTimer(OnOneSecondTimer);
        if (ToDoRefreshUI != null && showBtns.Remove(_btnOpenPK))
        {
            showBtns.Insert(0, _btnCancelPK);
            ToDoRefreshUI();
        }
    }

    private void OnOneSecondTimer(float seconds)
    {
        _curPkCD -= seconds;
        if (_curPkCD <= 0)
        {
            _curPkCD = 0;
            SysTimer.GetInstance().RemoveOneSecondTimer(OnOneSecondTimer);
            ToDoRefreshUI?.Invoke();
        }
    }

    private void OnBtnExpressionClick()
    {
        ToDoCloseUI?.Invoke();
        UIMgr.instance.OpenPanel<WorldSelectEmojiUI>();
    }

    private void OnBtnViewClick()
    {
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(unitId, SceneController.CurView == E_ViewStatus.GUILD_BOSS ? ModuleType.GuildBoss : ModuleType.World);
        ToDoCloseUI?.Invoke();
    }

    private void OnBtnConversationClick()
    {
        if (Target is { role: var role })
        {
            ChatFriendUIMgr.instance?.OpenChatPanel(ChannelType.PrivateChat, unitId, role.name, role.faceId);
        }
        ToDoCloseUI?.Invoke();
    }

    private void OnBtnAttackClick()
    {
        const int challengeText = 692108;
        var id = unitId;
        if (SceneController.CurView == E_ViewStatus.BORDERLAND || Target is not { role: var role })
        {
            AttackAndUpdateButtons(id);
            return;
        }
        MessagePanelMgr.GetInstance().Ask(Text(challengeText, Label.Escape(role.name)), () => AttackAndUpdateButtons(id));
    }

    /// <summary>Attacks another player's island. If the player's own island has to sail there first, the menu stays open.</summary>
    private void AttackAndUpdateButtons(ulong id)
    {
        if (AttackPlayer(id))
        {
            showBtns.Remove(_btnAttack);
            showBtns.Add(_btnCancelAttack);
            ToDoRefreshUI?.Invoke();
            return;
        }
        ToDoCloseUI?.Invoke();
    }

    private void OnBtnCancelAttackClick()
    {
        _isFollowAttack = false;
        ToDoCloseUI?.Invoke();
    }

    private void OnBtnOpenPKClick()
    {
        const int acceptDuelsQuestionText = 306102;
        const int tellEveryoneText = 306110;
        if (!canOpenPK)
        {
            ShowPKRefusal();
            return;
        }
        MessagePanelMgr.GetInstance().ShowSingleConfirmPanel(Text(acceptDuelsQuestionText), (answer, _, isOn) =>
        {
            isSendPvpInChat = isOn;
            if (answer == ConfirmPanel.ConfirmPanelResult.OK)
            {
                MainMapSys.GetInstance().RequestMapPVP(isOn: true);
            }
        }, isShowToggle: true, toggleText: Text(tellEveryoneText));
    }

    private void ShowPKRefusal()
    {
        const int acceptAgainInText = 306115;
        const int noDuelsHereText = 306117;
        if (TeamController.singleton.HasTeam(PlayerSys.OwnId))
        {
            Toast(SharedTexts.NotInTeam);
        }
        if (_curPkCD > 0)
        {
            Toast(Text(acceptAgainInText, MathF.Round(_curPkCD) + GameStringMgr.GetInstance().GetTime_s()));
        }
        if (WorldMapSystem.Instance.currentMap is GuildBossMap)
        {
            Toast(noDuelsHereText);
        }
    }

    private void OnBtnCancelPKClick()
    {
        MainMapSys.GetInstance().RequestMapPVP(isOn: false);
        ToDoCloseUI?.Invoke();
    }

    /// <summary>Sends the player's own island to a cell beside another player's island. Returns false if the other island isn't on the map.</summary>
    private static bool Approach(ulong id)
    {
        if (!_unitLayoutInfo.GetApprochPos_Player(id, out var cell))
        {
            return false;
        }
        WorldUIUtil.singleton.MoveToTargetPos(cell, EPathSource.ToHome);
        return true;
    }

    /// <summary>Returns the distance to a player's island in cells, along the grid; null if the island isn't on the map.</summary>
    private static int? DistanceTo(ulong id)
    {
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, id) is not { } other)
        {
            return null;
        }
        var offset = other.cellPos - _homePos;
        return Math.Abs(offset.x) + Math.Abs(offset.y);
    }
}
