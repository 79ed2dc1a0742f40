using Google.Protobuf.Collections;
using GuildQuestMsg;

namespace Vantor.UI.Guild.Quest;

/// <summary>The guild's boss as the server has last told of it.</summary>
public sealed class Local_GBossInfo
{
    /// <summary>The last boss that the guild may wake.</summary>
    public int MaxListId { get; set; }

    /// <summary>The one that it has woken; 0 before the first.</summary>
    public int SelectListId { get; set; }

    public BOSS_STATUS Status { get; set; }

    /// <summary>Seconds of the server's clock, like the next one.</summary>
    public ulong ActiveExpireAt { get; set; }

    public ulong CooldownExpireAt { get; set; }

    public ulong GuildDamage { get; set; }

    public ulong PersonalDamage { get; set; }

    /// <summary>By the server's names for the rewards, which rise with the damage: 1 for one that the player can claim, 2 for one that he has.</summary>
    public MapField<uint, uint> RewardMap { get; set; } = [];

    /// <summary>The guild's best damage, by boss.</summary>
    public MapField<ulong, ulong> History { get; set; } = [];

    /// <summary>Somebody fights it now, or it rests from that.</summary>
    public bool IsKnown(int boss) => SelectListId == boss && Status is BOSS_STATUS.BsActive or BOSS_STATUS.BsCooldown;

    /// <summary>The guild has just woken a boss. The server may not have told of it yet.</summary>
    public void Wake(GuildBossInfo boss)
    {
        if (SelectListId != boss.ListId || Status != BOSS_STATUS.BsActive)
        {
            (SelectListId, Status) = (boss.ListId, BOSS_STATUS.BsActive);
            ActiveExpireAt = SysMgr.GetInstance().ServerTime_Second + (ulong)boss.BossTime;
            (GuildDamage, PersonalDamage) = (0, 0);
        }
    }

    public void Load(MSG_RESP_GBOSS_LOAD reply)
    {
        (MaxListId, SelectListId, Status) = (reply.BossId, reply.SelectedBossId, reply.Status);
        (ActiveExpireAt, CooldownExpireAt) = (reply.ActiveExpireAt, reply.CooldownExpireAt);
        (GuildDamage, PersonalDamage) = (reply.GuildDamage, reply.PersonalDamage);
        (RewardMap, History) = (reply.GotRewards, reply.BossHistory);
    }

    /// <summary>The notice is about the guild: what the player himself has done and can claim comes with the next answer.</summary>
    public void Load(MSG_NOTICE_GBOSS_INFO notice)
    {
        (MaxListId, SelectListId, Status) = (notice.BossId, notice.SelectedBossId, notice.Status);
        (ActiveExpireAt, CooldownExpireAt) = (notice.ActiveExpireAt, notice.CooldownExpireAt);
        (GuildDamage, PersonalDamage) = (notice.GuildDamage, 0);
    }
}
