using MapMsg;
using Vantor.Battle;
using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.ChatFriend;
using Vantor.UI.World;

namespace Vantor.UI.WorldMap;

/// <summary>The menu of monsters: shows details, attacks, and invites other players to join the battle.</summary>
public sealed class Function_Monster : Function_Base
{
    /// <summary>Seconds until other players can be invited again.</summary>
    private const float INVITE_CD = 30;

    /// <summary>Largest number of players in a team.</summary>
    private const int _maxMembers = 4;

    private readonly FunctionBtnStyle _btnView;
    private readonly FunctionBtnStyle _btnAttack;
    private readonly FunctionBtnStyle _btnCancelAttack;
    private readonly FunctionBtnStyle _btnTeam;

    /// <summary>Whether the player's island is on its way to the monster and will attack on arrival.</summary>
    private bool _isArrivedAttack;

    /// <summary>Whether the player no longer wants to be asked before an invitation is sent.</summary>
    private bool _neverNotify;

    /// <summary>The open panel about the monster; null for none.</summary>
    private MonsterPanel? _panel;

    public Function_Monster()
    {
        _btnView = new(WorldBtnType.View, OnBtnViewClick);
        _btnAttack = new(WorldBtnType.Attack, OnBtnAttackClick)
        {
            isGray = () => NeedsSiege(unitType) && !PlayerSys.GetInstance().CheckFunctionOpened(Feature.MonsterSiege),
        };
        _btnCancelAttack = new(WorldBtnType.Cancel, OnCancelAttackBtnClick, Text(SharedTexts.CallOff));
        _btnTeam = new(WorldBtnType.Team, OnTeamBtnClick) { isGray = () => curInviteCD > 0 };
    }

    /// <summary>Remaining seconds until other players can be invited again; 0 if they can be.</summary>
    public float curInviteCD { get; private set; }

    private static TeamInfo? OwnTeam => TeamController.singleton.HasTeam(PlayerSys.OwnId) ? TeamController.singleton.myTeamInfo : null;

    public override void Init()
    {
        _isArrivedAttack = false;
        showBtns.AddRange([_btnView, _btnAttack]);
        var belongsToOtherPlayer = unitLogic?.data is TreasureMonsterData treasure && treasure.ownerId != PlayerSys.OwnId;
        if (SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(npcId) is { QuickTeam: 1 } && !belongsToOtherPlayer)
        {
            showBtns.Add(_btnTeam);
        }
    }

    public override void Free() => SysTimer.GetInstance().RemoveOneSecondTimer(OnOneSecondTimer);

    /// <summary>Closes the menu, and the panel about the monster, when the monster is gone.</summary>
    public override void Update(bool isOutOfScreen)
    {
        if (unitLogic == null || unitLogic.view == null)
        {
            ToDoCloseUI?.Invoke();
            _panel.IfThere(static panel => panel.Close());
        }
    }

    public override void OnMoveArrived(EPathSource source)
    {
        if (source != EPathSource.ToMonster)
        {
            return;
        }
        if (_isArrivedAttack)
        {
            if (!AttackMonster(unitType, unitId))
            {
                ToDoCloseUI?.Invoke();
            }
        }
        else
        {
            _panel.IfThere(static panel => panel.OnApproachArrived());
        }
    }

    /// <summary>
    /// Attacks a monster if the player's island is close enough. Otherwise only sends the island there. Returns whether the island is on its way.
    /// </summary>
    public bool AttackMonster(EUnitType type, ulong id)
    {
        const int leaveTeamFirstText = 330044;
        if (NeedsSiege(type) && !PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.MonsterSiege))
        {
            return false;
        }
        if (AttackChecks.ExplainIfBusy())
        {
            return false; // the reason was shown
        }
        var user = PlayerSys.OwnId;
        if (type == EUnitType.LordMonster && TeamController.singleton.HasTeam(user))
        {
            return AttackChecks.Refuse(leaveTeamFirstText);
        }
        if (WorldMapSystem.Instance.GetUnitLogic(type, id) is not { } monster)
        {
            return AttackChecks.Refuse(SharedTexts.TargetIsGone);
        }
        if (type is not (EUnitType.LordMonster or EUnitType.TreasureMonster) && monster.data is MonsterData { IsAttackedWithAnyPlayerExcludeTeammate: true })
        {
            return AttackChecks.Refuse(SharedTexts.TargetIsBusy);
        }
        return _unitLayoutInfo.IsInAttackArea(_homePos, id) ? AttackAtOnce(type, id) : Approach(type, id);
    }

    protected override EUnitType FindTypeAfterJump(int npcId) => EUnitType.PrivateMonster;

    /// <summary>Whether players must have unlocked the monster siege to attack this kind of monster.</summary>
    private static bool NeedsSiege(EUnitType type) => type is EUnitType.LordMonster or EUnitType.LordGuardMonster or EUnitType.SiegeMonster;

    /// <summary>Attacks a monster beside the player's island. Always returns false, since the island doesn't have to sail.</summary>
    private static bool AttackAtOnce(EUnitType type, ulong id)
    {
        if (WorldUIUtil.singleton.GetAttackDir(type, id) == 0)
        {
            WorldMapSystem.Log("没有可以攻击的方向: "); // "There is no direction from which the player can attack."
            return RefuseWithoutFreeSide(type);
        }
        var (teams, user) = (TeamController.singleton, PlayerSys.OwnId);
        // The captain and each follower need a free side of the guard. The follow count includes the captain.
        if (type == EUnitType.LordGuardMonster && teams.HasTeam(user) && teams.IsCaptain(user)
            && _unitLayoutInfo.Check4Direction(id).Count(static isFree => isFree) < teams.GetTeamFollowCount(user))
        {
            return AttackChecks.Refuse(SharedTexts.NoRoomForAttackers);
        }
        RequestAttackMonster(type, id);
        return false;
    }

    /// <summary>Sends the player's island to a free cell beside a monster. Returns false if there is none, or if the island is there already.</summary>
    private static bool Approach(EUnitType type, ulong id)
    {
        if (!_unitLayoutInfo.GetApproachPos_NPC(type, id, out var cell))
        {
            return RefuseWithoutFreeSide(type);
        }
        if (cell == _homePos)
        {
            return false;
        }
        WorldUIUtil.singleton.MoveToTargetPos(cell, EPathSource.ToMonster);
        return true;
    }

    /// <summary>
    /// Shows that no side of a lord (a strong monster) or of a lord's guard is free. Shows nothing for other monsters. Always returns false.
    /// </summary>
    private static bool RefuseWithoutFreeSide(EUnitType type)
    {
        const int noFreeSideAtLordText = 330040;
        const int noFreeSideAtGuardText = 330041;
        return type switch
        {
            EUnitType.LordMonster => AttackChecks.Refuse(noFreeSideAtLordText),
            EUnitType.LordGuardMonster => AttackChecks.Refuse(noFreeSideAtGuardText),
            _ => false,
        };
    }

    private static void RequestAttackMonster(EUnitType type, ulong id)
    {
        if (SceneController.CurView == E_ViewStatus.TEAM_DUNGEON)
        {
            MultiDungeonSys.GetInstance().RequestChallenge(id);
        }
        else if (SceneController.CurView is not (E_ViewStatus.WORLD or E_ViewStatus.BORDERLAND or E_ViewStatus.GUILDHUNTING))
        {
            return;
        }
        else if (SceneController.CurView == E_ViewStatus.GUILDHUNTING && GuildHuntingSys.GetInstance().remainAtkCnt < 1)
        {
            AttackChecks.Refuse(SharedTexts.NoHuntAttacks);
        }
        else if (type == EUnitType.TreasureMonster)
        {
            MapSys.GetInstance().RequestAttackTreasureMonster(id, EM_ATK_MONSTER_MODEL.EAtkMonsterTreasure);
        }
        else if (type != EUnitType.PrivateMonster)
        {
            MapSys.GetInstance().RequestAttackMonster(id, EM_ATK_MONSTER_MODEL.EAtkMonsterMonsterSiege);
        }
        else
        {
            var npcid = WorldUIUtil.singleton.GetNpcId(type, id);
            BattleScheduler.singleton.RequestBattle(E_CombatType.PrivateMonster, npcid);
            WorldMapSystem.LogWarning("攻击私有怪: npcid:{0}", npcid); // "Attack on a private monster"
        }
    }

    private void OnBtnViewClick()
    {
        _panel = unitType == EUnitType.LordMonster ? UIMgr.instance.OpenPanel<BossInfoPanel>() : UIMgr.instance.OpenPanel<MonsterInfoPanel>();
        _panel.Init(unitType, unitId, AttackMonster, canAttack: true, () => _panel = null);
        ToDoCloseUI?.Invoke();
    }

    private void OnBtnAttackClick()
    {
        _isArrivedAttack = AttackMonster(unitType, unitId);
        if (!_isArrivedAttack)
        {
            ToDoCloseUI?.Invoke();
            return;
        }
        showBtns.Remove(_btnAttack);
        showBtns.Insert(1, _btnCancelAttack); // where the attack button was
        ToDoRefreshUI?.Invoke();
    }

    /// <summary>Calls off the attack. The player's island still sails to the monster.</summary>
    private void OnCancelAttackBtnClick()
    {
        _isArrivedAttack = false;
        ToDoCloseUI?.Invoke();
    }

    private void OnTeamBtnClick()
    {
        const int inviteAgainInText = 202039;
        const int inviteOthersText = 202046;
        if (!PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.Teams))
        {
            return;
        }
        if (curInviteCD > 0)
        {
            Toast(Text(inviteAgainInText, $"{MathF.Round(curInviteCD)}"));
            return;
        }
        if (CanInvite())
        {
            if (OwnTeam == null)
            {
                TeamSys.GetInstance().RequestTeamCreate(); // the team will exist by the time that others join
            }
            if (_neverNotify)
            {
                SendTeamInvite();
            }
            else
            {
                MessagePanelMgr.GetInstance().ShowSingleConfirmPanel(Text(inviteOthersText), (answer, _, isOn) =>
                {
                    _neverNotify |= isOn;
                    if (answer == ConfirmPanel.ConfirmPanelResult.OK)
                    {
                        SendTeamInvite();
                    }
                }, isShowToggle: true);
            }
        }
        ToDoCloseUI?.Invoke();
    }

    /// <summary>Whether the player may invite others: has no team, or is captain of one that isn't full. If not, shows the reason.</summary>
    private static bool CanInvite()
    {
        if (OwnTeam is not { } team)
        {
            return true;
        }
        if (!TeamController.singleton.IsCaptain(PlayerSys.OwnId))
        {
            return AttackChecks.Refuse(SharedTexts.OnlyCaptain);
        }
        return team.members.Count < _maxMembers || AttackChecks.Refuse(SharedTexts.TeamIsFull);
    }

    private void SendTeamInvite()
    {
        if (!PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.Chat) || !ChatSys.GetInstance().CheckPauseOrExplain())
        {
            return;
        }
        var link = ChatMsgFactory.GetHrefCode(HrefType.Team, $"{npcId}", $"{(int)SceneController.CurView}");
        var isHunt = SceneController.CurView == E_ViewStatus.GUILDHUNTING;
        var (channel, receiver) = isHunt ? (ChannelType.Guild, GuildSys.GetInstance().GuildData?.GuildId ?? 0) : (ChannelType.TeamHall, 0);
        ChatSys.GetInstance().RequestSendMsg((int)channel, receiver, link, ChatMsgType.Herf);
        curInviteCD = INVITE_CD;
        SysTimer.GetInstance().AddOneSecondTimer(OnOneSecondTimer);
    }

    private void OnOneSecondTimer(float seconds)
    {
        curInviteCD -= seconds;
        if (curInviteCD <= 0)
        {
            curInviteCD = 0;
            SysTimer.GetInstance().RemoveOneSecondTimer(OnOneSecondTimer);
            ToDoRefreshUI?.Invoke();
        }
    }
}
