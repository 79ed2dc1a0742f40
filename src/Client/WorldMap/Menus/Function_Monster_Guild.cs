using GuildQuestMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.WorldMap;

/// <summary>The menu of monsters on the map of the guild's boss. The tap that opens it also sends the player's island to the monster.</summary>
public sealed class Function_Monster_Guild : Function_Base
{
    private readonly FunctionBtnStyle _btnAttack;
    private readonly FunctionBtnStyle _btnCancelAttack;

    /// <summary>Whether the player's island is on its way to the monster and will attack on arrival.</summary>
    private bool _isArrivedAttack;

    public Function_Monster_Guild()
    {
        _btnAttack = new(WorldBtnType.Attack, OnBtnAttackClick) { isGray = static () => !HasFreeBattlesLeft };
        _btnCancelAttack = new(WorldBtnType.Cancel, OnCancelAttackBtnClick, Text(SharedTexts.CallOff)) { isGray = static () => !HasFreeBattlesLeft };
    }

    /// <summary>Whether the player has free battles against the boss left. Also true until the server has sent how many there are.</summary>
    private static bool HasFreeBattlesLeft => GuildQuestSys.GetInstance().GetBossFightCountInfo() is not { } count || count.FreeUsedCount != count.FreeTotalCount;

    /// <summary>The number of free battles that the player has left; empty for none.</summary>
    public override string info
    {
        get
        {
            var count = GuildQuestSys.GetInstance().GetBossFightCountInfo();
            return count != null && count.FreeUsedCount < count.FreeTotalCount
                ? $"{Text(SharedTexts.FightsLeft)} <color=#FFF770>{count.FreeTotalCount - count.FreeUsedCount}</color>" : "";
        }
    }

    public override void Init()
    {
        _isArrivedAttack = false;
        showBtns.Add(_btnAttack);
    }

    public override void OnMoveArrived(EPathSource source)
    {
        if (source == EPathSource.ToMonster && _isArrivedAttack && !AttackMonster(unitType, unitId))
        {
            ToDoCloseUI?.Invoke();
        }
    }

    /// <summary>Attacks a monster. Returns whether the attack has to wait until the player's island arrives there.</summary>
    public bool AttackMonster(EUnitType type, ulong id)
    {
        if (AttackChecks.ExplainIfBusy())
        {
            return false; // the reason was shown
        }
        if (!_unitLayoutInfo.IsInAttackArea(_homePos, id))
        {
            return true;
        }
        if (WorldUIUtil.singleton.GetAttackDir(type, id) == 0)
        {
            WorldMapSystem.Log("没有可以攻击的方向: "); // "There is no direction from which the player can attack."
        }
        else if (type != EUnitType.PrivateMonster) // private monsters belong to a player's quests, not to the guild's boss
        {
            RequestAttackMonster(id);
        }
        return false;
    }

    private static void RequestAttackMonster(ulong id)
    {
        if (SceneController.CurView == E_ViewStatus.GUILD_BOSS)
        {
            GuildQuestSys.GetInstance().RequestGBossOperate(BOSS_OPERATE_TYPE.BoEnter, monsterId: id, bossListId: 0);
        }
    }

    private void OnBtnAttackClick()
    {
        if (!HasFreeBattlesLeft)
        {
            AttackChecks.Refuse(SharedTexts.NoAttemptsLeft);
            return;
        }
        _isArrivedAttack = AttackMonster(unitType, unitId);
        if (!_isArrivedAttack)
        {
            ToDoCloseUI?.Invoke();
            return;
        }
        showBtns.Remove(_btnAttack);
        showBtns.Add(_btnCancelAttack);
        ToDoRefreshUI?.Invoke();
    }

    /// <summary>Calls off the attack. The player's island still sails to the monster.</summary>
    private void OnCancelAttackBtnClick()
    {
        _isArrivedAttack = false;
        ToDoCloseUI?.Invoke();
    }
}
