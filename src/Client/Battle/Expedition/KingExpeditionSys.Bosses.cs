using DuplicateMsg;
using Vantor.Battle;

namespace Vantor.Sys.KingExpedition;

/// <content>
/// The part for the bosses, whom the player fights one after the other. Each boss is locked until the player has won a certain stage. When a new boss can
/// be fought, the button for the bosses is marked until the player has looked at their list.
/// </content>
public sealed partial class KingExpeditionSys
{
    /// <summary>Whether a boss can be challenged. False while the server hasn't answered the last challenge.</summary>
    private bool isOneBoss = true;

    /// <summary>Whether the button for the bosses is marked.</summary>
    private bool isBossTips = true;

    /// <summary>Whether the server hasn't sent the player's progress since the login yet.</summary>
    private bool isOne = true;

    /// <summary>Whether winning a stage can unlock a new boss. False while an unlocked boss hasn't been beaten yet.</summary>
    private bool isShowone = true;

    /// <summary>The next boss, who may still be locked by a stage; null when all are beaten.</summary>
    public BossRuchInfo? NextBoss => SchemeMgr.singleton.GetBossRuchInfoMgr().GetBossRuchInfo((KingData?.CurBossStageId ?? 0) + 1);

    private bool CanFightNextBoss => NextBoss is { } boss && GetCurStage() >= boss.UnlockStage;

    /// <summary>Whether there is a new boss whom the player hasn't seen yet.</summary>
    public bool GetBossTips() => isBossTips;

    /// <summary>Sets whether the player still has to be told of a new boss.</summary>
    public void SetBossTips(bool isNew) => isBossTips = isNew;

    /// <summary>Challenges a boss. Does nothing while the server hasn't answered the last challenge of a boss.</summary>
    public void RequestBossRushChallenge(int id)
    {
        Loger.LogError("MSG_REQUEST_BOSS_RUSH_CHALLENGE  "); // not an error; only written if developers have turned on the detailed log
        Challenge(ref isOneBoss, new MSG_REQUEST_BOSS_RUSH_CHALLENGE { Id = id });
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
                    MarkBossAfterBoss();
                });
            }
            Post(SysMessageTypes.SMT_BossRuch_Result, 0, notice);
        }
    }

    /// <summary>Marks the button if a boss can be fought. Only does this for the first data after a login; later, victories decide.</summary>
    private void MarkBossAfterLogin()
    {
        if (isOne)
        {
            isOne = false;
            isBossTips = CanFightNextBoss;
        }
    }

    /// <summary>Marks the button if the victory in a stage has unlocked the next boss.</summary>
    private void MarkBossAfterStage()
    {
        if (isShowone && MarkNextBoss())
        {
            isShowone = false;
        }
    }

    /// <summary>Marks the button if the next boss can be fought, too. Otherwise, a stage has to unlock this boss first.</summary>
    private void MarkBossAfterBoss()
    {
        if (!MarkNextBoss())
        {
            isShowone = true;
        }
    }

    /// <summary>Marks the button if the next boss can be fought, and removes the mark otherwise. Returns whether the button is marked.</summary>
    private bool MarkNextBoss()
    {
        isBossTips = CanFightNextBoss;
        if (isBossTips)
        {
            Post(SysMessageTypes.SMT_Boss_TipsSet);
        }
        return isBossTips;
    }

    /// <summary>Forgets the player's bosses, when the player leaves.</summary>
    private void ClearBosses() => isOneBoss = isBossTips = isOne = isShowone = true;
}
