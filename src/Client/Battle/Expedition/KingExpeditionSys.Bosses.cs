using DuplicateMsg;
using Vantor.Battle;

namespace Vantor.Sys.KingExpedition;

/// <content>
/// The part for the bosses, whom the player fights one after the other. Each boss is locked until the player has won a certain stage. When a new boss can
/// be fought, the button for the bosses has a red dot until the player has looked at their list.
/// </content>
public sealed partial class KingExpeditionSys
{
    /// <summary>Whether a boss can be challenged. False while the server hasn't answered the last challenge.</summary>
    private bool isOneBoss = true;

    // Used only through the three properties below, whose names say what these fields mean.
    private bool isBossTips = true;
    private bool isOne = true;
    private bool isShowone = true;

    /// <summary>Whether the button for the bosses has a red dot.</summary>
    private bool HasBossButtonDot
    {
        get => isBossTips;
        set => isBossTips = value;
    }

    /// <summary>Whether the next progress that the server sends is the first since the login.</summary>
    private bool IsFirstProgress
    {
        get => isOne;
        set => isOne = value;
    }

    /// <summary>Whether a stage victory has already shown the red dot for the next boss.</summary>
    private bool HasStageShownDot
    {
        get => !isShowone;
        set => isShowone = !value;
    }

    /// <summary>The next boss, who may still be locked by a stage; null when all are beaten.</summary>
    public BossRuchInfo? NextBoss => SchemeMgr.singleton.GetBossRuchInfoMgr().GetBossRuchInfo((KingData?.CurBossStageId ?? 0) + 1);

    private bool CanFightNextBoss => NextBoss is { } boss && GetCurStage() >= boss.UnlockStage;

    /// <summary>Whether the button for the bosses has a red dot.</summary>
    public bool GetBossTips() => HasBossButtonDot;

    /// <summary>Sets whether the button for the bosses has a red dot.</summary>
    public void SetBossTips(bool hasDot) => HasBossButtonDot = hasDot;

    /// <summary>Challenges a boss. Does nothing while the server hasn't answered the last challenge of a boss.</summary>
    public void RequestBossRushChallenge(int id)
    {
        Loger.LogError("MSG_REQUEST_BOSS_RUSH_CHALLENGE  "); // not an error; only written if developers have turned on the detailed log
        SendChallenge(new MSG_REQUEST_BOSS_RUSH_CHALLENGE { Id = id }, ref isOneBoss);
    }

    private void OnBossChallenge(MSG_RESP_BOSS_RUSH_CHALLENGE reply)
    {
        isOneBoss = true;
        OnChallenge(reply.RetCode, E_CombatType.BossDungeon);
    }

    private void OnBossResult(MSG_NOTICE_BOSS_RUSH_CHALLENGE_RESULT notice)
    {
        if (notice.RetCode == 0)
        {
            if (notice.Result)
            {
                ChangeData(data =>
                {
                    data.CurBossStageId = notice.CurBossStageId;
                    ShowBossButtonDotAfterBossVictory();
                });
            }
            Post(SysMessageTypes.SMT_BossRuch_Result, 0, notice);
        }
    }

    /// <summary>Shows the red dot if a boss can be fought.</summary>
    private void ShowBossButtonDotAfterLogin()
    {
        if (IsFirstProgress)
        {
            IsFirstProgress = false;
            HasBossButtonDot = CanFightNextBoss;
        }
    }

    /// <summary>Shows the red dot after a victory in a stage, if the next boss can be fought.</summary>
    private void ShowBossButtonDotAfterStageVictory()
    {
        if (!HasStageShownDot && UpdateBossButtonDot())
        {
            HasStageShownDot = true;
        }
    }

    /// <summary>Shows the red dot after a victory over a boss, if the next boss can be fought.</summary>
    private void ShowBossButtonDotAfterBossVictory()
    {
        if (!UpdateBossButtonDot())
        {
            HasStageShownDot = false;
        }
    }

    /// <summary>Shows the red dot if the next boss can be fought. Returns whether the dot is shown.</summary>
    private bool UpdateBossButtonDot()
    {
        HasBossButtonDot = CanFightNextBoss;
        if (HasBossButtonDot)
        {
            Post(SysMessageTypes.SMT_Boss_TipsSet);
        }
        return HasBossButtonDot;
    }

    /// <summary>Resets all values when the player leaves. After the next login, <see cref="ShowBossButtonDotAfterLogin"/> decides about the red dot.</summary>
    private void ClearBosses()
    {
        isOneBoss = HasBossButtonDot = IsFirstProgress = true;
        HasStageShownDot = false;
    }
}
