using Google.Protobuf.Collections;
using GuildQuestMsg;

namespace Vantor.UI.Guild.Quest;

/// <summary>The state of the guild's boss, as last sent by the server.</summary>
public sealed class Local_GBossInfo
{
    /// <summary>Id of the strongest boss that the guild can wake. Weaker bosses have lower ids.</summary>
    public int MaxListId { get; set; }

    /// <summary>Id of the boss that the guild has last woken; 0 before the first.</summary>
    public int SelectListId { get; set; }

    public BOSS_STATUS Status { get; set; }

    /// <summary>When the battle against the boss ends, in seconds of the server clock.</summary>
    public ulong ActiveExpireAt { get; set; }

    /// <summary>When the guild can wake a boss again, in seconds of the server clock.</summary>
    public ulong CooldownExpireAt { get; set; }

    public ulong GuildDamage { get; set; }

    public ulong PersonalDamage { get; set; }

    /// <summary>State of each reward for the guild's damage, by the server's id: 1 if the player can claim the reward, 2 if claimed.</summary>
    public MapField<uint, uint> RewardMap { get; set; } = [];

    /// <summary>The guild's highest damage to each boss, by the boss's id.</summary>
    public MapField<ulong, ulong> History { get; set; } = [];

    /// <summary>Whether this boss is awake, or resting after its battle.</summary>
    public bool IsCurrent(int boss) => SelectListId == boss && Status is BOSS_STATUS.BsActive or BOSS_STATUS.BsCooldown;

    /// <summary>Marks a boss as woken by the guild. The server may not have reported it yet.</summary>
    public void MarkWoken(GuildBossInfo boss)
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

    /// <summary>
    /// Takes over only the guild's state from the notice. Until the next <see cref="MSG_RESP_GBOSS_LOAD"/>, the player's own damage is 0, and
    /// <see cref="RewardMap"/> stays as it is.
    /// </summary>
    public void Load(MSG_NOTICE_GBOSS_INFO notice)
    {
        (MaxListId, SelectListId, Status) = (notice.BossId, notice.SelectedBossId, notice.Status);
        (ActiveExpireAt, CooldownExpireAt) = (notice.ActiveExpireAt, notice.CooldownExpireAt);
        (GuildDamage, PersonalDamage) = (notice.GuildDamage, 0);
    }
}
